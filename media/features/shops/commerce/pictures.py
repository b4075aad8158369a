"""The merchants of the guild hall and of the exchange."""
from album import picture
from heroes import LADY, head_picture

DEALER = dict(body='robe', angry=False, thick=5)
MERCHANTS = (
    dict(skin=1, shape='broad', head='turban', hat='#8a5a2c', cloth='#3f6a3a', facial='full'),
    dict(skin=1, hair=2, head='straw', hat='#8a6a2c', cloth='#a8782c', facial='goatee', age=1),
    dict(skin=2, shape='broad', head='headband', hat='#b3492a', cloth='#4b5a66', facial='short', thick=9),
    dict(hair=3, head='official', hat='#2b2438', cloth='#6a3b80', facial='long', age=2),
    dict(skin=3, head='hood', hat='#d8c49a', cloth='#2f6a86', facial='moustache'),
    dict(head='cap', hat='#3a5a34', cloth='#7a8a4a', facial='goatee', age=1),
    dict(skin=1, hair=3, shape='broad', head='turban', hat='#c99a3c', cloth='#8c3a1f', facial='short', age=2),
    LADY | dict(hair=1, cloth='#5a6a8a', style=1),
    LADY | dict(cloth='#a8783c', style=2),
)

for number, look in enumerate(MERCHANTS, 20401):
    picture('heroHeadImage', number, 100, 100, head_picture(DEALER | look))
