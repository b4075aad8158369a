#include "game/net/message/slave.h"

#include "game/base/timer_manager.h"
#include "game/constant/color_util.h"
#include "game/model/slave_model_locator.h"

namespace game {
namespace {

using namespace SlaveGCMessage;

// Sets the level last, because its listeners read the other fields.
void setCamp(const Of<GC_SLAVE_CAMP_INFO>& reply) {
  camp().set(camp().campColor, ColorUtil::getColorByQuality(reply.colorIndex));
  camp().set(camp().dailyCatchMax, reply.dailyCatchMax);
  camp().set(camp().campFormula, reply.campFormula);
  camp().set(camp().campFormulaName, reply.campFormulaName);
  camp().set(camp().campLevel, reply.campLevel);
}

void setWork(const Of<GC_SLAVE_WORK_INFO>& reply) {
  camp().set(camp().workColor, ColorUtil::getColorByQuality(reply.colorIndex));
  camp().set(camp().workCost, reply.cost);
  camp().set(camp().workLevel, reply.workLevel);
}

void updateSlave(const Of<GC_SLAVE_INFO>& reply) {
  List<SlaveData>& slaves = camp().slaveList;
  if (auto known = std::ranges::find(slaves, reply.slave.id, &SlaveData::id); known == slaves.end()) {
    slaves.push_back(reply.slave);
  } else {
    known->escapeTime = reply.slave.escapeTime;
    known->worked = reply.slave.worked;
    known->extraInfo = reply.slave.extraInfo;
  }
  TimerManager::addClock(SlaveModelLocator::escapeClockOf(reply.slave), std::max(reply.slave.escapeTime, 0));
  camp().update(slaves);
}

void removeSlave(const Of<GC_SLAVE_REMOVE>& reply) {
  auto& slaves = camp().slaveList;
  auto known = std::ranges::find(slaves, reply.id, &SlaveData::id);
  if (known == slaves.end()) return;
  slaves.erase(known);
  camp().update(slaves);
}

}  // namespace

RECEIVE(SlaveGCMessage)
    .on(GC_PLAYER_SLAVE_CAMP_INFO, [](const auto& reply) { camp().set(camp().catchDesc, reply.catchDesc); })
    .on(GC_SLAVE_CAMP_INFO, setCamp)
    .on(GC_SLAVE_WORK_INFO, setWork)
    .on(GC_SLAVE_HELP_DESC,
        [](const auto& reply) {
          camp().set(camp().campLevelDesc, reply.campLevelDesc);
          camp().set(camp().workLevelDesc, reply.workLevelDesc);
        })
    .on(GC_SLAVE_LIST, [](const auto& reply) { camp().setSlaves(reply.slaves); })
    .on(GC_SLAVE_INFO, updateSlave)
    .on(GC_SLAVE_REMOVE, removeSlave)
    .on(GC_SLAVE_ESCAPE_TIME,
        [](const auto& reply) { camp().setEscapeTime(reply.heroUUID, reply.escapeTime); });

}  // namespace game
