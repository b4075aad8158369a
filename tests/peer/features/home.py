"""The home city: its bar and the menus over it."""

from bench import HOME, LOGIN, case
from features.worldmap import cities
from peer import message


@case("a map that never opens gives the player his tab back, and a second touch asks again")
def silent_map(game):
    game.answer("CG_ENTER_WORLD")
    game.do("tap btn_world")
    game.sent("CG_ENTER_WORLD")
    game.do("clock 15100\nclock 600")
    game.answer("CG_ENTER_WORLD", cities())
    game.do('tap btn_world\nwait screen 7 20000\nwait text "Xuchang"')
    game.sent("CG_ENTER_WORLD")


@case("the salaries are asked for outside the court, too, and output names its areas", functions=[21, 45])
def salaries(game):
    game.answer("CG_OFFICIAL_SALARIES_PANEL", message("GC_OFFICIAL_SALARIES_PANEL", salaries=[
        {"officialsGrade": "Grade 7", "officialsName": ["Scribe", "Usher"], "officialsSalaries": 4321}]))
    game.do('tap "State"\ntap "Salary"\nwait window 25210')
    game.shows("Grade 7 Scribe Usher", "4321")
    game.do('tap btn_windowClose_25210\nwait closed 25210\ntap "More"\ntap "Output"\nwait window 2100')
    game.sent("CG_REQUEST_INCOME_MODE_LIST")
    game.shows("Silver", "110%")


@case("where no browser opens, the settings show the address of the page")
def no_browser(game):
    game.answer("CG_REQUEST_WEBURL", message("GC_WEBURL_RESPONSE", url="https://forum.example/lords"))
    game.do('tap "More"\ntap "Settings"\nwait window 2701\ntap "Forum"')
    game.sent("CG_REQUEST_WEBURL", urlType=2)
    game.shows("https://forum.example/lords")


@case("the server opens the pages that were asked for, and one more after a touch")
def pages(game):
    def page(name):
        return message("GC_WEBURL_RESPONSE", url=f"https://{name}.example/")
    game.answer("CG_REQUEST_WEBURL")
    game.do('tap "More"\ntap "Settings"\nwait window 2701\ntap "Forum"\nclock 1000\ntap "Website"')
    for asked in "forum", "site":
        game.push(page(asked), copies=1)
        game.shows(f"https://{asked}.example/")
    game.push(*map(page, ("prize", "casino")))
    game.hides("prize", "casino")
    game.do("tap 2,2")
    game.push(*map(page, ("news", "prize")))
    game.shows("https://news.example/")
    game.hides("prize")


@case("a boost is offered as the list has it, and a building that is ready is asked for")
def partial_modes(game):
    game.answer("CG_REQUEST_INCOME_MODE_LIST", lambda request: [message("GC_INCOME_MODE_LIST", areaType=request["areaType"], modes=[
        {"incomeMode": 3, "incomeRate": 200, "costs": [9]}, {"incomeMode": 2, "incomeRate": 120, "costs": [8]}])])
    site = {"index": 0, "name": "Barn", "level": 4, "levelupLeftTime": 1, "levelupTime": 60}
    game.answer("CG_ENTER_AREA", message("GC_AREA_BUILDING_LIST", areaType=3, buildings=[{"index": 5, "name": "Silo"}, site]))
    game.do("tap are_farm\nwait window 9350\nwait text \"Barn\"")
    game.sent("CG_ENTER_AREA", areaType=3)
    game.push(message("GC_BUILDING_INFO_UPDATE", updateInfo=[{"areaType": 3, "index": 5, "level": 77}]))
    game.shows("Lv.77")  # although it is not at its own index in the list
    game.answer("CG_ENTER_AREA", message("GC_AREA_BUILDING_LIST", areaType=3, buildings=[{**site, "level": 5, "levelupLeftTime": 0}]))
    game.do("clock 1100")
    game.sent("CG_ENTER_AREA", areaType=3)
    game.shows("Lv.5")
    game.calm("CG_ENTER_AREA", 0)
    game.do('tap "Boost"\nwait window 2000\ntap "Confirm"\nwait text "Spend 9 gold"\ntap "Yes"')
    game.sent("CG_CHANGE_INCOME_MODE", areaType=3, incomeMode=3, timeMode=1)


@case("an application for a post can be withdrawn whatever its state is called")
def applied(game):
    game.answer("CG_SHOW_PALACE_NEW", message("GC_SHOW_OFFICIAL", palaceId=5, attack=2, apply=3))
    game.do('tap are_palace\nwait screen 41 20000\nwait text "丞相"\ntap "丞相"\ntap "Withdraw"')
    game.sent("CG_GIVEUP_PALACE", palaceId=5)


@case("a post is attacked though the server names its two states the other way round")
def attacked(game):
    game.answer("CG_SHOW_PALACE_NEW", message("GC_SHOW_OFFICIAL", palaceId=5, attack=0, apply=1))  # the reply to an attack
    game.do('tap are_palace\nwait screen 41 20000\nwait text "丞相"\ntap "丞相"\ntap "Apply"')
    game.sent("CG_APPLY_PALACE", palaceId=5)
    game.do('tap "丞相"\ntap "Challenge"')
    game.sent("CG_ATTACK_PALACE", palaceId=5)


AFTER_LOGIN = ("GC_CHARACTER_DETAIL_INFO GC_PROPERTY_CHANGED_NUMBER GC_OPEN_FUNC_LIST GC_POP_MESSAGE GC_AD_MESSAGE"
               " GC_ALERT_BOX GC_ENTER_GAME").split()


@case("what waits since the login comes in turn, also when it is left by a key", client=["--set", "ShowLog=0"],
      scenario={"answers": {"CG_ROLE_ENTER": AFTER_LOGIN}}, GC_AD_MESSAGE={"adverts": [10001]},
      GC_ALERT_BOX={"alertType": 4, "message": "Come to the feast", "buttonLabel": "Go"})
def in_turn(game):
    game.do(LOGIN + HOME + 'wait text "Come to the feast"\nclock 500\nback\nwait window 3101\nclock 500\nback\nwait window 3102')
    game.do("clock 500\nback\nwait closed 3102")
