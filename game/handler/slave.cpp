/*
 * Applies prison camp messages to the model behind prisonCamp(). Single values go through its set
 * method, while adding, changing or removing one slave edits slaveList directly and then passes
 * the list to update. A complete list and a separate escape time are left to methods of the model.
 */
#include "game/net/message/slave.h"

#include "game/base/timer_manager.h"
#include "game/constant/color_util.h"
#include "game/model/slave_model_locator.h"

namespace game {
namespace {

using namespace SlaveGCMessage;

// Sets the level last, because its listeners read the other fields.
void setCamp(const Of<GC_SLAVE_CAMP_INFO>& reply) {
  // The message holds a quality index, which is converted here, so the model contains the color
  // itself.
  prisonCamp().set(prisonCamp().campColor, ColorUtil::getColorByQuality(reply.colorIndex));
  prisonCamp().set(prisonCamp().dailyCatchMax, reply.dailyCatchMax);
  prisonCamp().set(prisonCamp().campFormula, reply.campFormula);
  prisonCamp().set(prisonCamp().campFormulaName, reply.campFormulaName);
  prisonCamp().set(prisonCamp().campLevel, reply.campLevel);
}

void setWork(const Of<GC_SLAVE_WORK_INFO>& reply) {
  prisonCamp().set(prisonCamp().workColor, ColorUtil::getColorByQuality(reply.colorIndex));
  prisonCamp().set(prisonCamp().workCost, reply.cost);
  // Comes last, as in setCamp, so the color and the cost are already new when the level changes.
  prisonCamp().set(prisonCamp().workLevel, reply.workLevel);
}

void updateSlave(const Of<GC_SLAVE_INFO>& reply) {
  List<SlaveData>& slaves = prisonCamp().slaveList;
  // The id decides whether this is a new slave, who is appended, or a known one.
  if (auto known = std::ranges::find(slaves, reply.slave.id, &SlaveData::id); known == slaves.end()) {
    slaves.push_back(reply.slave);
  } else {
    // A known slave keeps his place in the list, and only these three fields are taken from the
    // message.
    known->escapeTime = reply.slave.escapeTime;
    known->worked = reply.slave.worked;
    known->extraInfo = reply.slave.extraInfo;
  }
  // Runs for new and known slaves alike. A time of -5 gives the clock 0, while 90 stays 90; the
  // list keeps the value as sent.
  TimerManager::addClock(SlaveModelLocator::escapeClockOf(reply.slave), std::max(reply.slave.escapeTime, 0));
  prisonCamp().update(slaves);
}

void removeSlave(const Of<GC_SLAVE_REMOVE>& reply) {
  auto& slaves = prisonCamp().slaveList;
  auto known = std::ranges::find(slaves, reply.id, &SlaveData::id);
  // An unknown id leaves the list alone and causes no update. The check must precede erase, which
  // may not be given the end iterator.
  if (known == slaves.end()) return;
  slaves.erase(known);
  prisonCamp().update(slaves);
}

}  // namespace

RECEIVE(SlaveGCMessage)
    .on(GC_PLAYER_SLAVE_CAMP_INFO,
        [](const auto& reply) { prisonCamp().set(prisonCamp().catchDesc, reply.catchDesc); })
    .on(GC_SLAVE_CAMP_INFO, setCamp)
    .on(GC_SLAVE_WORK_INFO, setWork)
    .on(GC_SLAVE_HELP_DESC,
        [](const auto& reply) {
          prisonCamp().set(prisonCamp().campLevelDesc, reply.campLevelDesc);
          prisonCamp().set(prisonCamp().workLevelDesc, reply.workLevelDesc);
        })
    .on(GC_SLAVE_LIST, [](const auto& reply) { prisonCamp().setSlaves(reply.slaves); })
    .on(GC_SLAVE_INFO, updateSlave)
    .on(GC_SLAVE_REMOVE, removeSlave)
    .on(GC_SLAVE_ESCAPE_TIME,
        [](const auto& reply) { prisonCamp().setEscapeTime(reply.heroUUID, reply.escapeTime); });

}  // namespace game
