#pragma once

namespace framework {

// What a dispatch sets off through NResponder::addCommand: made anew each time, run once.
class ICommand {
 public:
  virtual ~ICommand() = default;
  virtual void execute() = 0;
};

}  // namespace framework
