"""Duties and contests whose states nobody has explained: the lord can act, and the server decides."""

from bench import case
from features.rewards import reward
from peer import message

ODD = 7  # a state that the client has never heard of


@case("fief: the word that its reward waits lights the button, and asks for nothing")
def fief(game):
    def told(**more):
        return message("GC_FIEF_INFO", fief={"cityId": 13, "cityName": "A fief", "fiefType": 2, "totalTime": 60,
                                             "basicBonus": [reward(10)], **more})

    def waits(state=1):
        return message("GC_FIEF_REWARD_STATE", cityId=13, rewardState=state)
    game.answer("CG_FIEF_INFO", told(), waits())  # a server may tell both
    game.push(told())
    game.shows("A fief", "Under way")
    game.push(waits())
    game.calm("CG_FIEF_INFO", most=0)
    game.do('tap "Claim"')
    game.sent("CG_FIEF_REWARD", cityId=13)


@case("country: duties, arts and booty in a state that nobody has explained")
def unexplained(game):
    for state in (0, ODD):
        game.answer("CG_MOBILIZE_TASK_PANEL", message("GC_MOBILIZE_TASK_PANEL", taskInfos=[
            {"taskId": 5, "taskName": "Muster", "taskTarget": "3", "taskSchedule": "3", "taskState": state}]))
        game.do('open window 2271\nwait text "Muster"\ntap "Claim"')
        game.sent("CG_MOBILIZE_TASK_REWARD", taskId=5)

        game.answer("CG_REQ_COUNTRY_TECHNOLOGY_PANEL", message("GC_COUNTRY_TECHNOLOGY_PANEL", contributeCostCount=10, technologyList=[
            {"technologyID": 6, "technologyName": "Ploughs", "technologyState": state, "developeCondition": 9}]))
        game.do('open window 9300\nwait text "Ploughs"\ntap "Begin the study"\ntap "Give books"')
        game.sent("CG_REQ_START_DEVELOPE", technologyID=6)
        game.sent("CG_REQ_CONTRIBUTE", technologyID=6)

        def booty(period, name=""):
            return message("GC_BOOTY_PANEL", period=period, leftTime=60, bootyInfoes=[
                {"bootyId": 8, "bonuses": [reward(10)], "applyState": state, "recieveName": name}])
        game.answer("CG_COUNTRY_RAID_BOOTY", booty(3))
        game.do('open window 9103\ntap "Apply"\ntap "Withdraw"')
        game.sent("CG_BOOTY_APPLY", bootyId=8)
        game.sent("CG_BOOTY_GIVE_IP", bootyId=8)
        game.push(booty(4))
        game.do('tap "Claim"')
        game.sent("CG_BOOTY_REWARD", bootyId=8)
        game.push(booty(4, "Somebody"))
        game.hides('"Claim"', '"Apply"')


@case("contests: teams and copies in a state that nobody has explained")
def contests(game):
    def copies(state):
        return message("GC_ARMY_RAID_PANEL", leftTime=600, infos=[{"templateId": 4, "name": "A camp", "state": state}])
    game.answer("CG_ARMY_RAID_PANEL", copies(0))
    game.do("open window 5520")
    for state, enter in ((0, "Locked"), (ODD, "Form team")):
        game.push(copies(state))
        game.do(f'wait text "A camp"\ntap "{enter}"\ntap "Claim"')
        game.sent("CG_ARMY_RAID_CREATE_TEAM", templateId=4)
        game.sent("CG_ARMY_RAID_REWARD", templateId=4)
    game.answer("CG_CROSS_TOURNAMENT_PANEL", message("GC_CROSS_TOURNAMENT_PREPARE_PANEL", leftTime=600000, group=1, page=1, totalPage=1,
                crossTournamentOrganizeTeamsInfo=[{"teamId": 9, "teamName": "Tigers", "num": 1, "allNum": 3, "state": ODD}]))
    game.do('close\nopen screen 29\nwait text "Tigers" 20000\ntap "Join"')
    game.sent("CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM", teamId=9)
