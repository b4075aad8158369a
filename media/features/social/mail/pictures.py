"""The mailbox."""
from album import picture
from emblems import letter, parcel
from style import *
from things import GOLD, RICE, scroll

GOOSE = ('M20 128C52 120 74 116 96 122C86 92 84 56 108 18C118 52 136 84 138 118C160 96 196 84 232 88C206 108 186 134 156 146'
         'C176 152 196 164 214 184C184 178 160 172 138 166C112 164 92 150 80 138C62 134 42 134 20 128Z')

picture('mail', 'mail_sealed', 56, 56, use(letter(RICE), -2, -2))
picture('mail', 'mail_opened', 56, 56, use(scroll(RICE, '信'), 2, 2, 0.86, opacity=0.7))
picture('mail', 'mail_parcel', 34, 34, use(parcel(tones('#b8321e'), GOLD), 0, 0, 0.57))
picture('mail', 'mail_rule', 530, 6, rect(0, 1, 530, 1.6, fill='#9c3a24', opacity=0.7), rect(0, 4, 530, 0.8, fill='#9c3a24', opacity=0.5))
# The wild goose that carries letters, as a watermark.
picture('mail', 'mail_goose', 240, 240, circle(130, 120, 96, fill='#b8321e', opacity=0.06),
        path(GOOSE, fill='#6b4a2c', opacity=0.11, filter=rough(4, 0.08)))
