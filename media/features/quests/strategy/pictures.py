"""The guides."""
from album import picture
from features.quests.quest.pictures import aglow
from things import JADE, book

picture('global', 'strategy_book', 180, 180, aglow(180, book(JADE, '策')))
