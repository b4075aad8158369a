#!/usr/bin/env python3
"""The texts and data files of the realm's client in all languages.

texts.py write MEDIA   writes the texts and sheets of each language below MEDIA
texts.py realm FILE    writes the traditional Chinese of the practice realm's texts as a table for its code
texts.py check         lists keys that are used in the code but have no text, unused keys, and other errors

The texts of a feature are in its folder, media/features/AREA/FEATURE/*.txt. The text before the bar is English, the one
behind it Chinese. Without a Chinese text, English is shown. An optional third text replaces the traditional Chinese
that is otherwise converted from the second one.

    [login]
    account = Account | 账号
    left = {0} tries left.\\nThen it is over. | 还剩{0}次

The data files in media/sheets/ contain their languages in the same way.
"""
import json
import pathlib
import re
import subprocess
import sys
import xml.etree.ElementTree as xml

HERE = pathlib.Path(__file__).parent
ENGLISH, CHINESE, TRADITIONAL = 'en_US', 'zh_CN', 'zh_TW'
# Words that the converter writes with the wrong character, then words that Taiwan calls by other names. The converter's
# own list of such names is made for software: it turns 的士兵 into taxi soldiers.
TAIWAN = {
    '賬': '帳', '巖': '岩', '淩': '凌', '鍊鐵': '煉鐵', '佔星': '占星', '占城': '佔城', '谷城': '穀城', '揹包': '背包', '迴歸': '回歸', '徵': '征',
    '征兵': '徵兵', '征辟': '徵辟', '征發': '徵發', '籤': '簽', '卦簽': '卦籤', '併發起': '並發起', '天后刷新': '天後刷新', '封后方': '封後方', '周卡': '週卡',
    '周任務': '週任務', '}周': '}週', '簪嫋': '簪裊', '記錄': '紀錄', '僅紀錄': '僅記錄', '服務器': '伺服器', '區服': '伺服器', '客戶端': '主程式',
    '網絡': '網路', '無法連接帳': '無法連線至帳', '無法連接伺': '無法連線至伺', '連接': '連線', '沒有響應': '沒有回應', '無響應': '沒有回應', '郵箱': '信箱',
    '通過郵件': '透過郵件', '可通過': '可透過', '可以通過': '可以透過', '發件人': '寄件人', '身份證': '身分證', '退出登錄': '登出', '登錄': '登入', '遊客': '訪客',
    '用戶協議': '會員服務契約', '用戶': '使用者', '隱私政策': '隱私權政策', '註銷': '刪除', '丟失': '遺失', '信息': '資訊', '系統消息': '系統訊息', '推送': '推播',
    '發送': '傳送', '加載': '載入', '設備號': '裝置編號', '設備': '裝置', '設置': '設定', '默認': '預設', '圖標': '圖示', '保存': '儲存', '創建': '建立',
    '添加': '新增', '激活': '啟用', '禁用': '停用', '查找': '搜尋', '批量': '批次', '拖動': '拖曳', '獲取': '取得', '屏蔽': '封鎖', '舉報': '檢舉',
    '聯繫': '聯絡', '點贊': '按讚', '支持': '支援', '保持在線': '保持上線', '在線': '線上', '倒計時': '倒數', '概率': '機率', '幾率': '機率', '公示': '一覽',
    '匹配對手': '配對', '匹配': '配對', '當前': '目前', '積攢': '累積', '僱傭': '僱用', '漢字': '中文字', '充值': '儲值', '首充': '首儲', '連充': '連儲',
    '支付': '付款', '續費': '續訂', '點卡': '點數卡', '禮包碼': '禮包序號', '彩票': '彩券', '渠道': '平臺', '返利': '回饋', '封禁': '停權', '擊克': '擊剋', '禦克': '禦剋', '畫杆': '畫桿', '“': '「', '”': '」',
    '借風暴': '藉風暴', '武將界面': '武將介面', '返回異常': '回應異常', '皮膚': '造型'
}


def read():
    """Returns the texts by language and key, and a list of errors."""
    texts, problems = {ENGLISH: {}, CHINESE: {}, TRADITIONAL: {}}, []
    for file in sorted([*HERE.glob('texts/*.txt'), *HERE.glob('features/**/*.txt')]):
        section = ''
        for number, line in enumerate(file.read_text().splitlines(), 1):
            line = line.strip()
            if not line or line.startswith('#'):
                continue
            if header := re.fullmatch(r'\[(\w+)\]', line):
                section = header[1]
                continue
            entry = re.fullmatch(r'(\w+) *= ?(.+)', line)
            if not entry or not section:
                problems.append(f'{file.relative_to(HERE)}:{number}: neither [section] nor "name = text"')
                continue
            key = f'{section}.{entry[1]}'
            if key in texts[ENGLISH]:
                problems.append(f'{file.relative_to(HERE)}:{number}: {key} is there already')
            parts = [part.replace('\\n', '\n') for part in entry[2].split(' | ')]
            if len({tuple(sorted(set(re.findall(r'{\w+}', part)))) for part in parts}) > 1:
                problems.append(f'{file.relative_to(HERE)}:{number}: the languages have different places to fill')
            for language, text in zip(texts, parts):
                texts[language][key] = text
    return texts, problems


def traditional(text):
    """Converts simplified to traditional Chinese, with the characters and words used in Taiwan."""
    text = subprocess.run(['opencc', '-c', 's2tw'], input=text, capture_output=True, text=True, check=True).stdout
    for wrong, right in TAIWAN.items():
        text = text.replace(wrong, right)
    return text


def langFile(entries):
    root, sections = xml.Element('lang'), {}
    for key, text in sorted(entries.items()):
        section, name = key.split('.')
        if section not in sections:
            sections[section] = xml.SubElement(root, section)
        xml.SubElement(sections[section], name, text=text)
    xml.indent(root)
    return xml.tostring(root, 'unicode')


def writeChanged(file, content):
    if not file.exists() or file.read_text() != content:
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(content)


def write(media):
    texts, _ = read()
    texts[CHINESE] = texts[ENGLISH] | texts[CHINESE]
    files = {ENGLISH: {}, CHINESE: {}}
    for file in (HERE / 'sheets').rglob('*.*'):
        path, sheet = str(file.relative_to(HERE / 'sheets')), file.read_text()
        for language, part in (ENGLISH, r'\1'), (CHINESE, r'\2'):
            files[language][path] = re.sub(r'(?<=[">])([^"<>|]*) \| ([^"<>|]*)(?=["<])', part, sheet)
    made = json.loads(traditional(json.dumps([texts[CHINESE], files[CHINESE]], ensure_ascii=False)))
    texts[TRADITIONAL], files[TRADITIONAL] = made[0] | texts[TRADITIONAL], made[1]
    for language in texts:
        files[language]['config/lang.xml'] = langFile(texts[language])
    for language, contents in files.items():
        for path, content in contents.items():
            writeChanged(media / language / path, content)


def writeRealm(file):
    """Writes a table for C++ that leads from the Chinese texts in the realm's code to traditional Chinese."""
    literal, texts = r'"((?:[^"\\\n]|\\.)*)"', set()
    for source in (HERE.parent / 'realm').rglob('*.*'):
        for text in re.finditer(rf'{literal}(?:\s*{literal})*', source.read_text()):
            texts.add(''.join(re.findall(literal, text[0])).partition(' | ')[2])
    texts = sorted(texts)
    pairs = zip(texts, traditional('\n'.join(texts)).split('\n'), strict=True)
    writeChanged(file, ''.join(f'{{"{text}", "{other}"}},\n' for text, other in pairs if text != other))


NO_TEXTS = re.compile(r'SDKManager\.|LoadingAni\.|\.(xml|txt|ttf|inc|html|php|png|json|wav)$')


def asked():
    """Returns the keys in the code, and the constant prefixes of keys that are combined at run time."""
    keys, beginnings = {}, {}
    for folder in 'game', 'gallery', 'client':
        for file in sorted((HERE.parent / folder).rglob('*')):
            if file.suffix not in ('.h', '.cpp', '.inc'):
                continue
            code = re.sub(r'(?m)^\s*#include.*|(?<![":])//.*', '', file.read_text())
            for name in re.findall(r'EnumNames \w+{"(\w+)"', code):
                beginnings.setdefault(name + '.', file)
            for name in re.findall(r'chosen(?:Text)?\(\s*"([\w.]+)"', code):
                beginnings.setdefault(name, file)
            code = re.sub(r'chosen(?:Text)?\(\s*"[\w.]+"', '', code)
            for name, more in re.findall(r'"([A-Za-z_]\w*\.\w*)(?:\.@text)?"(\)?\s*(?:\+|\.append))?', code):
                if not NO_TEXTS.search(name) and (more or name[-1] != '.'):
                    (beginnings if more else keys).setdefault(name, file)
    return keys, beginnings


def formed():
    """Returns the keys that are formed from ids, which are read from the tables in the code."""
    def numbers(pattern, *files):
        return [number for file in files for number in re.findall(pattern, (HERE.parent / file).read_text())]

    windows = {name: id for file in ('window_type.h', 'others_type.h')
               for name, id in re.findall(r'(\w+)\s*=\s*(\d+)', (HERE.parent / 'game/constant' / file).read_text())}
    members = [windows[name] for file in (HERE.parent / 'game/module').rglob('*.cpp')
               for tabs in re.findall(r'TabGroup \w+{\s*[\w:]+,\s*{([^}]+)}', file.read_text())
               for name in re.findall(r'(\w+)\s*(?:,|$)', tabs)]
    paid = ['type' + type for type in numbers(r'{"\w+", (\d+)}', 'game/constant/consume_type.h')]
    paid += numbers(r'{"(\w+)", \d+}', 'realm/server/paid_actions.h')
    return ([f'TabWindow.title{id}' for id in members] + [f'consume.{action}' for action in paid] +
            [f'CapitalType.capital{type}' for type in numbers(r'{(\d+), "\w+"}', 'game/model/capital_type.cpp')])


def check():
    texts, problems = read()
    known = texts[ENGLISH]
    keys, beginnings = asked()
    starts = tuple(beginnings)
    problems += [f'{file.relative_to(HERE.parent)}: no text for {key}' for key, file in keys.items() if key not in known]
    problems += [
        f'{file.relative_to(HERE.parent)}: no text begins with {start}' for start, file in beginnings.items()
        if not any(key.startswith(start) for key in known)
    ]
    problems += [f'no text for {key}' for key in formed() if key not in known]
    problems += [f'nobody asks for {key}' for key in known if key not in keys and not key.startswith(starts)]
    print('\n'.join(problems))
    return 1 if problems else 0


if __name__ == '__main__':
    if sys.argv[1] == 'write':
        write(pathlib.Path(sys.argv[2]))
    elif sys.argv[1] == 'realm':
        writeRealm(pathlib.Path(sys.argv[2]))
    else:
        sys.exit(check())
