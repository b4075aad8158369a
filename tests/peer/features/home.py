"""The home city: its bar and the menus over it."""

from bench import case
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
    game.do('tap "Realm"\ntap "Salary"\nwait window 25210')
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
