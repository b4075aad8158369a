"""Behaviour common to all views: the Escape key, countdowns that end too early, functions without tabs, and prices."""

from bench import case
from features.bag import OPEN, bag, item
from features.worldmap import MAP, cities
from peer import message

LEAVING = "Press again to leave the game"


def leaves(game, opening, *shown):
    """Escape closes a view that a tap has opened, without asking whether to leave the game."""
    game.do(opening)
    game.shows(*shown)
    game.do("back\nclock 600")
    game.hides(*shown, LEAVING)


@case("escape: menus, cards and panels are closed one after the other, and only then is leaving spoken of", functions=[68, 93, 166])
def escape(game):
    leaves(game, 'tap "State"', "Granary")
    leaves(game, 'tap "Frontier"', "Realm War")
    game.do("open screen 41")
    leaves(game, 'wait text "丞相"\ntap "丞相"', "privilege one")
    game.do("back\nwait screen 4")
    game.answer("CG_ENTER_WORLD", cities())
    game.do(MAP)
    leaves(game, "tap btn_small_map", "Your kingdom holds")
    leaves(game, "tap btn_stratagems", "None of your officials")
    game.do("back")
    game.shows(LEAVING)
    for window in 10402, 20606, 20609, 1904, 5510:  # they have a single button, or none
        game.do(f"open window {window}\nwait window {window}\nclock 500\nback\nwait closed {window}")


@case("countdown: other views ask again as well, more and more rarely", functions=[40])
def due(game):
    def bonus(left):
        return message("GC_CLOCK_BONUS_TIME", seconds=left)

    def store(left):
        return message("GC_COUNTRY_STORE_REPLENISHMENT", leftTime=left)

    def run(left):
        return message("GC_CONTINUOUS_BONUS_PANEL", endTime=left, activationState=0)

    def battle(left):
        return message("GC_CROSS_RW_VS_DETAIL", leftTime=left)

    def chests(left):
        return message("GC_COUNTRY_TREASURE_PANEL", state=1, stateRewards=[{"state": 1, "countDown": left}])

    def tasks(left):
        return message("GC_CROSS_JIUDING_QUEST_PANEL", countDown=left)
    for window, request, answer in (3201, "CG_CLOCK_BONUS", bonus), (21601, "CG_COUNTRY_STORE_REPLENISHMENT", store), \
                                   (21900, "CG_CONTINUOUS_BONUS_PANEL", run), (9653, "CG_CROSS_RW_VS_DETAIL", battle), \
                                   (9741, "CG_REQ_COUNTRY_TREASURE_PANEL", chests), (25111, "CG_CROSS_JIUDING_QUEST_PANEL", tasks):
        left = iter([2])
        game.answer(request, lambda _, left=left, answer=answer: [answer(next(left, 0))])
        game.do(f"open window {window}\n" + "clock 500\n" * 32)
        for _ in range(5):  # immediately, after 2 seconds, and after further 1, 2 and 4 seconds
            game.sent(request)
        game.calm(request, 1)
        game.do("close")


@case("countdown: nothing left at the opening ends nothing", functions=[168])
def nothing_left(game):
    game.answer("CG_OBLIGE_PANEL", message("GC_OBLIGE_PANEL", stage=2, killFinishedNum=3, killGoalNum=9))
    game.do("open window 20706\n" + "clock 500\n" * 6 + "wait window 20706")
    game.shows("3/9")


ENTRIES = {"State": {"Supplies": 2413, "Tribes": 1203, "Notices": 1209, "Joint Army": 1205, "Conquest": 1214},
           "Shops": {"Bazaar": 1010, "Gold Shop": 1007, "Market": 1002, "Offerings": 1001, "Refine": 1304},
           "Tasks": {"Duels": 2414, "Post House": 10800},
           "Challenges": {"Stargazing": 5004, "Starlight": 25507}}


@case("functions: each entry leads to its page, though the server names no tabs",
      functions=[25, 41, 47, 48, 49, 50, 55, 98, 129, 135, 144, 197, 217, 233])
def entries(game):
    for menu, pages in ENTRIES.items():
        for entry, page in pages.items():
            game.do(f'tap "{menu}"\ntap "{entry}"\nwait window {page}\nback\nclock 500')


@case("functions: one that opens later brings back no tab whose time has not come", functions=[1201, 1203, 1204, 1205])
def tabs(game):
    for _ in range(2):
        game.do("open window 1205\nwait window 1205")
        game.shows("Kingdom", "Joint Army")
        game.hides("Tribes", "Invest")
        game.push(message("GC_OPEN_NEW_FUNC_LIST", ids=[66]))
        game.do("close")


@case("functions: a group without any tab shows them all", functions=[217])
def mall(game):
    game.do('tap "Shops"\ntap "Bazaar"')
    game.shows("Coupons", "Orders", "Offers")


@case("prices: an action without a number is refused aloud")
def not_for_sale(game):
    game.push(bag(item(0, "Saddlebag", 80), capacity=1))
    game.do(OPEN + '\ntap "Expand"')
    game.shows("This cannot be bought on this server yet")
    game.unsent("CG_REQUEST_CONSUME")


@case("prices: the question is that of the action whatever its number, and an unknown number has one, too", paid={"BAG_RESET_CAPACITY": 1020})
def other_numbers(game):
    game.push(bag(item(0, "Saddlebag", 80), capacity=1))
    game.do(OPEN + '\ntap "Expand"')
    game.shows("Spend 20 gold to expand your bag?")
    game.do('tap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1020)
    game.push(message("GC_CONSUME_COST", consumeType=31999, cost=20))
    game.shows("Spend 20 gold on this?")
