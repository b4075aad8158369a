/*
 * Tells the framework how arriving messages relate to requests, so that a wait for a purchase is
 * not ended by something else. The global constants do this by being constructed; nothing here is
 * called later. Unasked takes replies alone, Answers ties one reply to the requests that bring it,
 * and Unawaited takes requests alone. The using directives pile up from group to group, so an
 * unqualified name must be unique among all the namespaces opened above it.
 */
#include "framework/net/socket/answers.h"

#include "game/net/message/activity.h"
#include "game/net/message/activitykilldz.h"
#include "game/net/message/bagtrans.h"
#include "game/net/message/battle.h"
#include "game/net/message/buff.h"
#include "game/net/message/character.h"
#include "game/net/message/chat.h"
#include "game/net/message/colony.h"
#include "game/net/message/common.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/countrytreasure.h"
#include "game/net/message/cross.h"
#include "game/net/message/crossexpedition.h"
#include "game/net/message/crossjdre.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/crossregimentwar.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/dreamland.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/expbuff.h"
#include "game/net/message/fief.h"
#include "game/net/message/intention.h"
#include "game/net/message/item.h"
#include "game/net/message/mail.h"
#include "game/net/message/quest.h"
#include "game/net/message/randomevent.h"
#include "game/net/message/world.h"
#include "game/net/message/worldboss.h"
#include "game/net/message/worldexpedition.h"

namespace game {
namespace {

// The server sends most of these by itself, and often. Whatever is missing here ends the wait for a purchase
// as soon as it arrives, so add only what is never the result of one.

using namespace CommonGCMessage;
// Notices, chat and mail can arrive at any moment, also in the middle of a purchase, and say
// nothing about how it went.
const framework::Unasked general(GC_SYSTEM_NOTICE, ChatGCMessage::GC_CHAT_MSG,
                                 MailGCMessage::GC_HAS_NEW_MAIL);
// The cost is the answer to a question about the price, so it must not pass for the result of the
// purchase that may follow.
const framework::Answers price(GC_CONSUME_COST, CommonCGMessage::Unchecked::CG_REQUEST_CONSUME);
// Changed properties and items can be the first sign that something was paid for, with the actual
// result still to come. That is why they are not among the unasked ones, though they arrive for
// many other reasons too.
const framework::Beginnings payment(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER,
                                    ItemGCMessage::GC_ITEM_UPDATE, ItemGCMessage::GC_REMOVE_ITEM);

using namespace CharacterGCMessage;
using namespace ActivityGCMessage;
// Functions open and activities change while the player does something else. The full
// GC_ACTIVITY_LIST is not here but with the routine answers below, since the client asks for it.
const framework::Unasked functions(GC_OPEN_FUNC_LIST, GC_OPEN_NEW_FUNC_LIST, GC_CLOSE_FUNC_LIST,
                                   GC_CONDITION_CHAR_FUNC_STATES, GC_ACTIVITY_UPDATE, GC_ACTIVITY_STOP);

// The list of all events, whatever is asked of one of them meanwhile.
const framework::Answers events(IntentionGCMessage::GC_INTENTIONB_LIST,
                                IntentionCGMessage::CG_INTENTION_PANEL);
// The same request as above with another reply. Answers takes a single reply, followed by its
// requests, so a second reply needs its own constant.
const framework::Answers olderEvents(IntentionGCMessage::GC_INTENTION_PANEL,
                                     IntentionCGMessage::CG_INTENTION_PANEL);

// What the client asks for whenever the player comes home, and the connection's test.
const framework::Unawaited routine(CommonCGMessage::CG_PING, CommonCGMessage::CG_AD_MESSAGE_NEW,
                                   ActivityCGMessage::CG_REQUEST_ACTIVITY_LIST,
                                   ColonyCGMessage::CG_COLONY_CITY,
                                   ExpbuffCGMessage::CG_REQUEST_EXP_BUFF_LIST,
                                   QuestCGMessage::CG_REQUEST_QUEST_LIST);
// The replies to the six requests above, in the same order. Whoever adds a request there must add
// its reply here, or that reply could end the wait for a purchase that happens to be under way.
const framework::Unasked routineAnswers(GC_PING, GC_AD_MESSAGE_NEW, GC_ACTIVITY_LIST,
                                        ColonyGCMessage::GC_COLONY_CITY, ExpbuffGCMessage::GC_EXP_BUFF_LIST,
                                        QuestGCMessage::GC_QUEST_LIST);

using namespace WorldGCMessage;
using namespace CrossGCMessage;
using namespace DynastyGCMessage;
using namespace DreamlandGCMessage;
// A start and a stop for each of four kinds of map. Armies set out and arrive while the player is
// busy with other things.
const framework::Unasked marches(GC_START_MOVE, GC_STOP_MOVE, GC_CROSS_START_MOVE, GC_CROSS_STOP_MOVE,
                                 GC_DYNASTY_START_MOVE, GC_DYNASTY_STOP_MOVE, GC_DREAM_LAND_START_MOVE,
                                 GC_DREAM_LAND_STOP_MOVE);

using namespace BuffGCMessage;
using namespace DeadcorpsGCMessage;
using namespace WorldexpeditionGCMessage;
// The state of cities and of what stands or moves on the maps. Some of these are also asked for:
// the home world requests the raid cities and the treasure cities when it opens. They belong here
// all the same, as their arrival says nothing about a purchase.
const framework::Unasked cities(
    GC_WORLD_CITY_UPDATE, GC_WORLD_FOG_UPDATE, GC_CROSS_WORLD_CITY_UPDATE, GC_DYNASTY_WORLD_CITY_UPDATE,
    GC_BUFF_ADD, GC_BUFF_REMOVE, GC_CROSS_BUFF_ADD, GC_CROSS_BUFF_REMOVE, GC_YIN_BING_JIE_DAO_CITY_STATE,
    GC_HAN_STOREHOUSE_CITY_STATE, GC_PEOPLE_SENTIMENT_CITY_STATE, WorldbossGCMessage::GC_CITY_STATE,
    ActivitykilldzGCMessage::GC_KILLDZ_UPDATE_CITYS, ConquercityGCMessage::GC_CONQUER_CITY_STATE,
    CountrybuildingGCMessage::GC_COUNTRY_BUILDING_STATE, CountryraidGCMessage::GC_COUNTRY_RAID_CITY,
    CountrytreasureGCMessage::GC_COUNTRY_TREASURE_CITIES, FiefGCMessage::GC_FIEF_UPDATE,
    FiefGCMessage::GC_FIEF_REWARD_STATE, RandomeventGCMessage::GC_EVENT_INFOS,
    BagtransGCMessage::GC_BAG_TRANS_CARRIAGE, GC_DEADCORPS_SHOW_LIST, GC_DEADCORPS_MOVE, GC_DEADCORPS_REMOVE,
    GC_WORLD_EXPEDITION_SHOW_LIST, GC_WORLD_EXPEDITION_NPC_MOVE, GC_WORLD_EXPEDITION_REMOVE);

// Changes in the wars between servers, which run on their own schedule. GC_CROSS_EXPEDITION_STATE
// is the one that makes the home world check its far army state.
const framework::Unasked wars(GC_CROSS_ACTIVITY_STATUS, CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_STATE,
                              CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_CITY_UPDATE,
                              CrossjdreGCMessage::GC_CROSS_JDRE_MENU_UPDATE,
                              CrossjiudingGCMessage::GC_CROSS_JIUDING_UPDATE_COUNTRY_INFO,
                              CrossjiudingGCMessage::GC_CROSS_JIUDING_CYCLE_STATE_CHANGE,
                              CrossleagueGCMessage::GC_CROSS_LG_STATE_CHANGE,
                              CrossleagueGCMessage::GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS,
                              CrossregimentwarGCMessage::GC_CROSS_RW_STATE_CHANGE,
                              CrossregimentwarGCMessage::GC_CROSS_RW_CITY_SCORE_INFO);

// A battle goes on by itself.
using namespace BattleCGMessage;
using namespace BattleGCMessage;
using namespace CrossCGMessage;
using namespace DynastyCGMessage;
// Results and round rewards are included, because a battle may end while the player is buying
// something and must not be taken for the outcome.
const framework::Unasked battles(GC_JOIN_WAITQUEUE, GC_REMOVE_WAITQUEUE, GC_BATTLEFIELD_QUANTITY,
                                 GC_ON_BATTLE, GC_START_TIMER, GC_START_TIMER_NEW, GC_BATTLE_RESULT,
                                 GC_HEROBATTLE_TIPS, GC_BATTLE_ROUND_REWARD);
// One reply serves eight requests: two without a map in their name, three for the cross maps and
// three for the dynasty map. Unlike the messages above it comes because the player asked, so it is
// tied to those requests.
const framework::Answers phantoms(GC_PHANTOM_BATTLE, CG_PHANTOM_BATTLE_NEW, CG_PHANTOM_MULTY_BATTLE,
                                  CG_CROSS_PHANTOM_BATTLE, CG_CROSS_PHANTOM_BATTLE_NEW,
                                  CG_CROSS_PHANTOM_MULTY_BATTLE, CG_DYNASTY_PHANTOM_BATTLE,
                                  CG_DYNASTY_PHANTOM_BATTLE_NEW, CG_DYNASTY_PHANTOM_MULTY_BATTLE);

}  // namespace
}  // namespace game
