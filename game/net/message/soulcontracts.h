/*
 * Declares the messages of a hero's soul contracts, which are chains of nodes called queues. A
 * refresh brings the queues, each with its nodes nested inside, and the requests lead back down
 * the same path: hero, then queue, then node.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace SoulContractsNode {
inline constexpr i32 PLAIN_NODE = 1, KEY_NODE = 2;
}

struct SoulContractsNodeInfoData {
  i32 nodeId = 0;
  Text nodeName;
  i8 nodeOpen = 0;
  Markup nodeDetail;
  i32 nodeType = 0;  // SoulContractsNode
  Extra extraInfo;
  FIELDS(nodeId, nodeName, nodeOpen, nodeDetail, nodeType, extraInfo)
};

// A chain of nodes; it is active when its first node is.
struct SoulContractsQueueInfoData {
  i32 queueId = 0;
  Text queueName;
  Markup queueDetail;
  // The order matters, since the first node decides whether the whole chain is active.
  List<SoulContractsNodeInfoData> nodeInfos;
  Extra extraInfo;
  FIELDS(queueId, queueName, queueDetail, nodeInfos, extraInfo)
};

namespace SoulcontractsCGMessage {
REQUEST(19110, CG_REQUEST_ACTIVATE_NODE, i32 heroId, i32 queueId, i32 nodeId);
// Has the same arguments as CG_REQUEST_ACTIVATE_NODE but asks for the panel about the node; the
// other one asks for the activation itself.
REQUEST(19111, CG_REQUEST_ACTIVATE_PANEL, i32 heroId, i32 queueId, i32 nodeId);
REQUEST(19112, CG_REQUEST_CHANGE_QUEUE, i32 heroId, i32 queueId);
REQUEST(19113, CG_REQUEST_SOUL_CONTRACTS, i32 heroId);
}  // namespace SoulcontractsCGMessage

namespace SoulcontractsGCMessage {
// With a soulStone of -1 none of the three numbers counts.
REPLY(19114, GC_REFRESH_SOUL_CONTRACTS, i32 soulStone, i32 awakeningToken, i32 currQueueId,
      List<SoulContractsQueueInfoData> queueInfos, Extra extraInfo);
// No plain field tells the hero, queue or node, so the receiver has to know which one it asked
// about.
REPLY(19115, GC_REQUEST_ACTIVATE_PANEL, Text nodeName, Markup nodeDetail, i8 open, i8 prepositionOpen,
      i8 canActivate, Text notActivateDetail, i32 soulTokenCost, i32 wakeTokenCost, Text soulCardCostName,
      i32 soulCardCostNum, Extra extraInfo);
}  // namespace SoulcontractsGCMessage

namespace ApplicationCMD {
using namespace SoulcontractsGCMessage;
}
}  // namespace game
