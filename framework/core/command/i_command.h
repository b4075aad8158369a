#pragma once

namespace framework {

// A command that NResponder::addCommand() binds to an event. Each dispatch creates a new instance and runs it
// once.
class ICommand {
 public:
  virtual ~ICommand() = default;
  virtual void execute() = 0;
};

}  // namespace framework
