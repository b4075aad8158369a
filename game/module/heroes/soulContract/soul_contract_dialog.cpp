/*
 * Shows a hero's chains of soul contracts and, in a second window above them, one node with its
 * costs. A reply goes through refresh to showQueues, which fills the rows; each row builds its own
 * nodes, and describe draws the texts of the selected chain. Tapping a node opens the second
 * window with a ContractNode, the three IDs that its requests need. That window lets one request
 * run at a time. Putting a chain in use or activating a node is only requested here; the rows
 * change when a reply reaches refresh.
 */
#include "game/component/answer_wait.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/soulContract/openings.h"
#include "game/net/message/soulcontracts.h"

namespace game {
namespace {

using namespace SoulcontractsCGMessage;
using namespace SoulcontractsGCMessage;

// A reply with a soulStone of -1 brings neither the amounts nor the chain in use, so refresh
// leaves those as they are.
constexpr i32 HELP = 119, WITHOUT_AMOUNTS = -1;

bool isActive(const SoulContractsQueueInfoData& queue) {
  // The first node decides: a chain without nodes is not active, and neither is one whose first
  // node is still closed.
  return !queue.nodeInfos.empty() && queue.nodeInfos.front().nodeOpen != 0;
}

struct Node {
  ContractNode id;
  SoulContractsNodeInfoData data;
  bool isFirst;
  FIELDS(id, data, isFirst)
};
struct Queue {
  i32 heroId;
  SoulContractsQueueInfoData data;
  bool isInUse;
  FIELDS(heroId, data, isInUse)
};

struct SoulContractNodeRender final : RowOf<Node> {
  SoulContractNodeRender() {
    setSize(170, 150);
    addEventListener(TRIGGERED, this, [this] { withItem(&SoulContractNodeRender::open); });
  }
  void fill(const Node& node) override {
    // The link lies across the left edge, from -35 to 35, and joins this node to the one before,
    // so the first node shows none.
    link->setVisible(!node.isFirst);
    link->setSource(ResourcePath::getSoulContractsImage("link"));
    seal->setSource(ResourcePath::getSoulContractsImage(
        node.data.nodeType == SoulContractsNode::KEY_NODE ? "keyNode" : "node"));
    for (GIcon* part : {link, seal}) ColorUtil::showGray(part, node.data.nodeOpen == 0);
    name->setText(node.data.nodeName);
    name->setColor(node.data.nodeOpen != 0 ? Ink::TITLE : Ink::HINT);
  }
  void open(const Node& node) { WindowManager::showWindow(NODE_OF_CONTRACT, node.id, Shown::OnTop); }
  GIcon* link = addIcon({-35, 48, 70, 16});
  GIcon* seal = addIcon({31, 2, 108, 108});
  GLabel* name =
      addLabel({5, 116, 160}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
};

// A chain of nodes. Only the selected chain has full size and receives touches; a tap on another selects it.
class SoulContractRender final : public RowOf<Queue> {
 public:
  SoulContractRender() {
    // Lies outside content_, so it keeps its full size and is not disabled when showChoice shrinks
    // the content and switches off its touches.
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Inset)->setAlpha(0);
    content_ = addGroup({});
    content_->addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    title_ = content_->addLabel({24, 18, 480}, {}, {.style = Looks::HEADING, .shrinks = true});
    use_ = content_->addButton({570, 10, 140, 46}, "SoulContract.use",
                               [this] { withItem(&SoulContractRender::putInUse); });
    using_ = content_->addLabel({570, 20, 140}, "SoulContract.using",
                                {.style = Looks::GOOD, .align = Align::Center});
    nodes_ = content_->addList<SoulContractNodeRender>(
        {25, 64, 680, 150}, {.kind = ListLayout::Kind::Horizontal, .pages = true, .selectable = false});
    setSize(WIDTH, HEIGHT);
    showChoice();
  }
  void setSelected(bool selected) override {
    // The base class goes first, because showChoice reads isSelected().
    RowOf::setSelected(selected);
    showChoice();
  }

 private:
  static constexpr float WIDTH = 730, HEIGHT = 225;
  void showChoice() {
    const float scale = isSelected() ? 1 : 0.85f;
    content_->setScale(scale);
    // Keeps the smaller content in the middle of the row: at 0.85 it is 620.5 wide, so it starts
    // at 730 * 0.15 / 2 = 54.75.
    content_->setPosition(WIDTH * (1 - scale) / 2, HEIGHT * (1 - scale) / 2);
    content_->setTouchable(isSelected());
  }
  void fill(const Queue& queue) override {
    title_->setText(queue.data.queueName);
    use_->setVisible(isActive(queue.data) && !queue.isInUse);
    using_->setVisible(isActive(queue.data) && queue.isInUse);
    List<Node> nodes;
    // nodes.empty() is read before the node is added, so it is true for the first one alone.
    for (const SoulContractsNodeInfoData& node : queue.data.nodeInfos)
      nodes.push_back({{queue.heroId, queue.data.queueId, node.nodeId}, node, nodes.empty()});
    // Keeps the page of the node that the player has last used.
    if (std::exchange(shown_, {queue.heroId, queue.data.queueId}) != shown_) nodes_->reset();
    nodes_->setItems(nodes);
  }
  void putInUse(const Queue& queue) { CG_REQUEST_CHANGE_QUEUE(queue.heroId, queue.data.queueId); }

  // The hero and the chain last drawn in this row. fill resets the node list only if they change,
  // so a refresh of the same chain leaves its page alone.
  std::pair<i32, i32> shown_;
  Group* content_ = nullptr;
  GLabel *title_ = nullptr, *using_ = nullptr;
  GButton* use_ = nullptr;
  GList* nodes_ = nullptr;
};

// The soul contracts of a hero: chains of nodes, one of which is active.
class SoulContractDialog final : public DialogFlat {
 public:
  SoulContractDialog() : DialogFlat({.title = "SoulContract.title", .width = 1100, .height = 640}) {}

 private:
  void initialize() override {
    addPanel({18, 62, 316, 560}, Panel::Raised);
    addHeading({28, 74, 296}, "SoulContract.leftprop");
    title_ = addLabel({32, 124, 290}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    detail_ = addText({32, 180, 290, 420}, {}, {.html = true});
    inactive_ = addLabel({32, 300, 290}, "SoulContract.noactive",
                         {.style = Looks::HINT, .align = Align::Center, .hidden = true});

    soulStones_ = addAmount({360, 66, 170});
    tokens_ = addAmount({540, 66, 170});
    addHelp({1040, 60}, HELP, "SoulContract.title");
    addPanel({344, 104, 740, 483}, Panel::Inset);
    list_ = addList<SoulContractRender>({349, 108, 730, 475}, {.gap = -10});
    list_->addEventListener(CHANGE, this, &SoulContractDialog::describe);
    addLabel({349, 596, 730}, "SoulContract.rightinfo",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});

    takes(CONTRACTS_OF_HERO, &SoulContractDialog::choose);
    asks([this] { CG_REQUEST_SOUL_CONTRACTS(heroId); });
    hears(GC_REFRESH_SOUL_CONTRACTS, &SoulContractDialog::refresh);
  }
  void choose(i32 heroID) {
    // For the same hero the old chains stay on view until the answer comes. For another they are
    // removed at once, because their rows would otherwise remain while heroId already names the
    // new hero.
    if (std::exchange(heroId, heroID) == heroID) return;
    queues_.clear();
    curQueueId = 0;
    showQueues(-1);
  }
  void onOpen() override { list_->setSelectedIndex(-1); }  // the answer selects the one in use
  void onClose() override { WindowManager::hideWindow(WindowType::WINDOW_SOULCONTRACT_PROP); }

  void refresh(const Of<GC_REFRESH_SOUL_CONTRACTS>& reply) {
    // An empty list is taken as no change, so the chains received before stay.
    if (!reply.queueInfos.empty()) queues_ = reply.queueInfos;
    int inUse = 0;
    if (reply.soulStone != WITHOUT_AMOUNTS) {
      curQueueId = reply.currQueueId;
      soulStones_->show(texture(CapitalType::getIcon(CapitalType::SOUL_CRYSTAL)),
                        std::to_string(reply.soulStone));
      tokens_->show(texture(CapitalType::getIcon(CapitalType::WAKEN_TOKEN)),
                    std::to_string(reply.awakeningToken));
      for (int index = 0; const SoulContractsQueueInfoData& queue : queues_) {
        if (queue.queueId == curQueueId) inUse = index;
        ++index;
      }
    }
    // The player's choice wins over the chain in use, so a refresh does not move the selection.
    // Only after onOpen or choose has left it at -1 is the chain in use selected, or the first row
    // if that chain is not found.
    showQueues(list_->selectedIndex() < 0 ? inUse : list_->selectedIndex());
  }
  void showQueues(int selected) {
    List<Queue> rows;
    for (const SoulContractsQueueInfoData& queue : queues_)
      rows.push_back({heroId, queue, queue.queueId == curQueueId});
    list_->setItems(rows);
    // Limits the index to the rows there are: 3 with two rows becomes 1, and without rows it
    // becomes -1, which selects nothing.
    list_->setSelectedIndex(std::min(selected, static_cast<int>(rows.size()) - 1));
    // Called directly, because the data can change while the index stays the same.
    describe();
  }
  void describe() {
    const Queue* queue = list_->chosen<Queue>();
    title_->setText(queue ? queue->data.queueName : Text());
    detail_->setText(queue && isActive(queue->data) ? queue->data.queueDetail : Markup());
    inactive_->setVisible(queue && !isActive(queue->data));
    if (queue) list_->scrollToDisplayIndex(list_->selectedIndex(), 0.2);
  }

  i32 heroId = 0, curQueueId = 0;
  List<SoulContractsQueueInfoData> queues_;
  GLabel *title_ = nullptr, *detail_ = nullptr, *inactive_ = nullptr;
  Amount *soulStones_ = nullptr, *tokens_ = nullptr;
  GList* list_ = nullptr;
};
const ViewClass<SoulContractDialog> soulContractDialog{WindowType::WINDOW_SOULCONTRACT};

// A node with its bonus, its costs, and the condition that is not met yet.
class SoulContractActiveDialog final : public DialogFlat {
 public:
  SoulContractActiveDialog()
      : DialogFlat({.title = "SoulContract.activeTitle", .width = 800, .height = 400}) {}

 private:
  void initialize() override {
    content_ = addGroup({});
    content_->addPanel({30, 118, 740, 134}, Panel::Inset);
    name_ = content_->addTitle({150, 68, 500}, {});
    detail_ = content_->addText({50, 130, 700, 110}, {}, {.html = true});
    costs_ = content_->addColumn({0, 272, 800}, {.align = Align::Center})
                 ->addRow(NEXT, {.gap = 36, .align = Align::Center});
    soulStones_ = costs_->addAmount(NEXT);
    tokens_ = costs_->addAmount(NEXT);
    card_ = costs_->addLabel({.width = 300}, {}, {.style = Looks::VALUE, .shrinks = true});
    activate_ =
        content_->addButton({316, 324}, "SoulContract.activebtn", &SoulContractActiveDialog::activate);
    state_ = content_->addLabel({50, 336, 700}, {}, {.align = Align::Center, .shrinks = true});

    takes(NODE_OF_CONTRACT, [this](const ContractNode& node) { node_ = node; });
    asks([this] { ask(); }, GC_REQUEST_ACTIVATE_PANEL, &SoulContractActiveDialog::fill);
  }
  void onOpen() override { content_->setVisible(false); }  // hides the data of the previous node

  // The answer does not name its node, so the next node is requested only after it.
  void ask() {
    // While a request runs, another node is only kept in node_. The callback below compares it
    // with its own copy of the node asked for, and requests the new one then if the window is
    // still open.
    if (std::exchange(isAsking_, true)) return;
    CG_REQUEST_ACTIVATE_PANEL(node_.heroId, node_.queueId, node_.nodeId);
    untilAnswer(this, GC_REQUEST_ACTIVATE_PANEL, [this, asked = node_] {
      isAsking_ = false;
      if (isOpen() && asked != node_) ask();
    });
  }
  void fill(const Of<GC_REQUEST_ACTIVATE_PANEL>& node) {
    // Relies on the callback in ask having run first. Say A is requested and then B is opened: A's
    // answer clears the flag, ask sets it again for B, and A is dropped here. B's answer leaves
    // the flag clear and is shown.
    if (isAsking_) return;  // it belongs to the previous node
    content_->setVisible(true);
    name_->setText(node.nodeName);
    Text detail = node.nodeDetail;
    // The loop ends because the replacement does not contain BULLET. The text "a • b • c" becomes
    // "a·b·c".
    for (constexpr std::string_view BULLET = " • "; detail.find(BULLET) != Text::npos;)
      detail.replace(detail.find(BULLET), BULLET.size(), "·");
    detail_->setText(detail);

    soulStones_->showCost(CapitalType::SOUL_CRYSTAL, node.soulTokenCost);
    soulStones_->setVisible(node.soulTokenCost != 0);
    tokens_->showCost(CapitalType::WAKEN_TOKEN, node.wakeTokenCost);
    tokens_->setVisible(node.wakeTokenCost != 0);
    card_->setText(node.soulCardCostName + "*" + std::to_string(node.soulCardCostNum));
    card_->setVisible(node.soulCardCostNum != 0);

    // The button and the label share a place, so just one of them is visible. An open node is
    // reported as active; a closed one that cannot be activated shows the reason in the warning
    // colour.
    activate_->setVisible(node.canActivate != 0 && node.open == 0);
    state_->setVisible(!activate_->visible());
    state_->setText(node.open != 0 ? tr("SoulContract.actived") : node.notActivateDetail);
    state_->setColor(node.open != 0 ? Ink::GOOD : Ink::WARNING);
  }
  void activate() {
    CG_REQUEST_ACTIVATE_NODE(node_.heroId, node_.queueId, node_.nodeId);
    // The window closes without waiting for the result.
    hide();
  }

  ContractNode node_;
  bool isAsking_ = false;
  Group *content_ = nullptr, *costs_ = nullptr;
  GLabel *name_ = nullptr, *detail_ = nullptr, *card_ = nullptr, *state_ = nullptr;
  Amount *soulStones_ = nullptr, *tokens_ = nullptr;
  GButton* activate_ = nullptr;
};
const ViewClass<SoulContractActiveDialog> soulContractActiveDialog{WindowType::WINDOW_SOULCONTRACT_PROP};

}  // namespace
}  // namespace game
