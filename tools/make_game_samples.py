#!/usr/bin/env python3
"""Writes the sample tables of texts and planes and draws the pictures that all windows share, under their real names.

Change something below, run this, commit the result. The pictures need Debian's librsvg2-bin and optipng.
"""
from make_effect_samples import table
from make_samples import gradient, picture

STRINGS = {
    103: "%d级开放",
    100101: "更多特权 More rights are yours",
    1000171: "等级不足 Your level is too low",
    1000182: "获得 You got %s %d",
    1000511: "%d级开放 from this level on",
    1001360: "活动已结束 The event is over",
    2000003: "尚未通关 Not reached yet",
    2000034: "没有获取途径 Nothing gives it",
    2000036: "没有消息 No messages",
    2000037: "已满 Full",
    2000070: "游客 Guest",
    2000071: "请输入礼包码 Type a gift code",
    2003982: "通过 %s 后开放 opens it",
    4000100: "重启后生效 After the next start",
    4000456: "基地%d级开放 needs that base level",
    4000489: "%d级开放 from this level on",
    1000038: "出错了 Error %d",
    1000039: "功能未开放 Not open yet",
    1000040: "……",
    1000043: "确定 OK",
    1000044: "取消 Cancel",
    1000047: "有新版本 There is a new version",
    1000048: "网络连接失败 No connection",
    1000050: "下载失败 The download failed",
    1000051: "下载失败，换一个地址再试 The download failed; another address may do",
    1000052: "无法保存文件 The file can't be kept",
    1000053: "更新包已损坏 The package is broken",
    1000055: "正在下载…… Downloading",
    1000056: "更新完成 Up to date",
    1000057: "去更新 Get it",
    1000058: "发现新版本，请更新后再来。\\nThere is a new version of the game.",
    1000063: "重试 Retry",
    1000064: "退出 Leave",
    1000069: "名字已被使用 That name is taken",
    1000070: "网络已断开 The connection is lost",
    1000071: "名字不能用 That name can't be used",
    1000072: "名字已被使用 That name is taken",
    1000073: "名字太长 That name is too long",
    1000074: "名字太短 That name is too short",
    1000075: "无法创建角色 No figure could be made (%d)",
    1000076: "服务器地址有误 The server has no address",
    1000077: "没有服务器 No server",
    1000078: "服务器维护中，请稍后再来。 The server is being looked after.",
    1000079: "%d月%d日 %02d:%02d 开放 Opens then",
    1000082: "获取不到服务器列表，再试一次？\\nThere is no list of servers. Try again?",
    1000083: "重试 Retry",
    1000084: "服务器列表有误，正在重试…… Trying again",
    1000085: "暂无服务器，正在重试…… No servers yet",
    1000086: "连接失败，正在重试…… Trying again",
    1000087: "正在获取服务器列表…… Looking for servers",
    1000088: "请稍候…… One moment",
    1000091: "正在检查更新…… Looking for updates",
    1000092: "找不到服务器 The server can't be found",
    1000098: "账号已在别处登录 The account is in use",
    1000099: "账号被锁定 The account is locked",
    1000108: "与服务器的连接已断开 The server is out of reach",
    1000109: "登录失败 The login failed",
    1000110: "网络不可用 No network",
    1000508: "%d级且VIP%d开放 Opens at level %d and VIP %d",
    1000509: "%d级开放 Opens at level %d",
    1000530: "服务器没有响应，继续等待？\\nThe server doesn't answer. Wait on?",
    1000531: "给自己起个名字 Choose a name",
    1000554: "名字需要4到12个字符 4 to 12 letters, please",
    1000555: "名字里有不能用的词 Not that word, please",
    1000556: "好名字！ A fine name!",
    1000557: "这名字很响亮！ That has a ring to it!",
    1000558: "敌人会记住它！ The enemy will remember it!",
    1000559: "更新中断，再试一次？ Try again?",
    1000562: "版本不一致，再试一次？\\nThe files are of another version. Try again?",
    1001187: "%d-%d区",
    1001517: "请先同意协议 Please accept the terms first",
    1900001: "点击天空，战机就会飞过去。\\nThe fleet flies where you touch the sky.",
    1900002: "升级战机，火力更猛。\\nBetter planes fire harder.",
    1900003: "记得领取每日奖励！\\nRewards wait for you every day.",
    2000000: "金币不足，去获取？\\nToo little gold. Get some?",
    2000001: "钻石不足，去充值？\\nToo few diamonds. Get some?",
    2000002: "体力不足，去购买？\\nToo little stamina. Buy some?",
    2000004: "绑定失败 Not bound",
    2000005: "绑定成功 The account is yours",
    2000101: "VIP等级不足，去充值？\\nYour VIP level is too low. Recharge?",
    2000102: "紫钻不足，去获取？\\nToo few purple diamonds. Get some?",
    2002456: "已达上限 No more today",
    2003803: "可购买 Left",
    2004018: "账号在别处登录 Logged in elsewhere",
    2004057: "敬请期待 Coming soon",
    2004058: "%d级或VIP%d开放 Opens at level %d or VIP %d",
    3000220: "不再提示 Don't ask again",
    3000442: "数量 Count",
    4000024: "请选择数量 Choose a count",
    4000080: "属性 Property",
    4000136: "请选择服务器 Choose a server",
    4000167: "去充值？ Recharge?",
    4000202: "%d级",
    4000262: "暂无公告 No news",
}

QUALITIES = ["#c8d4de", "#48e060", "#47a6fe", "#c07cff", "#fecc47", "#ff4a3a", "#fff13a"]


def frames():
    """Frames of icons by the hundreds of their quality."""
    for band, color in enumerate(QUALITIES):
        picture(f"normalscene/common/common_icon_b_{band * 100}.png", 104, 104, f'''
          <rect x="3" y="3" width="98" height="98" rx="10" fill="none" stroke="#060c1a" stroke-width="6"/>
          <rect x="3" y="3" width="98" height="98" rx="10" fill="none" stroke="{color}" stroke-width="3.5"/>
          <path d="M3 26 V13 a10 10 0 0 1 10 -10 H26 M78 101 H91 a10 10 0 0 0 10 -10 V78" fill="none"
                stroke="#ffffff" stroke-opacity=".7" stroke-width="2"/>''')


def planes():
    """Frames of the planes' icons, and the words at their lower edge."""
    for band, color in enumerate(QUALITIES):
        fill = gradient("f", (0, color, .35), (1, "#0a1530", .9))
        picture(f"normalscene/plane/Plane_Icon_Quality_{band * 100}.png", 120, 140, f'''
          <path d="M14 3 H106 L117 14 V126 L106 137 H14 L3 126 V14z" fill="url(#f)" stroke="{color}"
                stroke-width="3.5"/>''', fill)
    def word(name, text, color):
        picture(f"normalscene/plane/plane_text_{name}.png", 90, 22, f'''
          <rect x="1" y="1" width="88" height="20" rx="10" fill="#050b18" fill-opacity=".85" stroke="{color}"/>
          <text x="45" y="16" font-family="DejaVu Sans" font-weight="bold" font-size="13" text-anchor="middle"
                fill="{color}">{text}</text>''')
    word("lock", "Locked", "#aab3c0")
    word("drive0", "Flown", "#ffd75a")
    for place in range(1, 13):
        word(f"drive{place}", f"Wing {place}", "#7fe0ff")


def marks():
    red = gradient("r", (0, "#ff9a8a", 1), (1, "#d01818", 1))
    picture("normalscene/common/common_new_information.png", 26, 26, '''
      <circle cx="13" cy="13" r="10" fill="url(#r)" stroke="#ffffff" stroke-width="2"/>''', red)
    gem = gradient("g", (0, "#e8fbff", 1), (.5, "#4fc3ff", 1), (1, "#1456c0", 1))
    picture("normalscene/common/common_diamond.png", 36, 36, '''
      <path d="M9 6 H27 L34 15 L18 32 L2 15z" fill="url(#g)" stroke="#0b2447" stroke-width="1.5"/>
      <path d="M2 15 H34 M12 15 L18 32 L24 15 L18 6z" fill="none" stroke="#fff" stroke-opacity=".6"/>''', gem)
    picture("normalscene/depot/artifact_icon_added.png", 48, 48, '''
      <path d="M19 5 h10 v14 h14 v10 h-14 v14 h-10 v-14 h-14 v-10 h14z" fill="#6dff9a" stroke="#0b3a20"
            stroke-width="2.5" stroke-linejoin="round"/>''')


def banner():
    """Above the lines that tell what a level-up brought."""
    gold = gradient("g", (0, "#fffbd0", 1), (1, "#ff9a1a", 1))
    picture("GUI/shengji.png", 260, 52, '''
      <path d="M40 44 L52 30 H46 V18 H34 V30 H28z M220 44 L232 30 H226 V18 H214 V30 H208z" fill="#6dff9a"
            transform="matrix(1 0 0 -1 0 62)"/>
      <text x="130" y="38" font-family="DejaVu Sans" font-weight="bold" font-size="30" text-anchor="middle"
            fill="url(#g)" stroke="#5a2a08" stroke-width="1.5">LEVEL UP</text>''', gold)


def tutorial():
    """The rim of the hole around a target, stretched to its size, and the hand that taps it."""
    picture("guide/loukong.png", 100, 100, '''
      <rect x="2" y="2" width="96" height="96" fill="none" stroke="#ffd75a" stroke-width="4"/>
      <rect x="6" y="6" width="88" height="88" fill="none" stroke="#ffffff" stroke-opacity=".5" stroke-width="2"/>''')
    skin = gradient("s", (0, "#ffffff", 1), (1, "#ffd9a8", 1))
    picture("guide/guide_hand.png", 80, 96, '''
      <path d="M33 6 C39 2 45 6 45 13 V42 C52 38 56 41 57 46 C62 43 67 46 67 51 C73 50 76 54 75 60 L71 80
               C69 88 64 93 55 93 H43 C36 93 32 90 28 84 L9 58 C5 51 13 45 19 50 L31 61 V13 C31 10 31 8 33 6z"
            fill="url(#s)" stroke="#5a2a08" stroke-width="3" stroke-linejoin="round"/>
      <path d="M45 42 V58 M57 47 V60 M67 52 V62" stroke="#5a2a08" stroke-width="2.5" stroke-linecap="round"/>''',
            skin)


def combat_point():
    """The banner of a higher combat point and its two sheets of digits; the smaller one begins with the plus."""
    glow = gradient("b", (0, "#1c3560", 0), (.2, "#1c3560", .95), (.8, "#1c3560", .95), (1, "#1c3560", 0),
                    where='x1="0" x2="1"')
    picture("common/battle_piaozi.png", 320, 60, '''
      <rect width="320" height="60" fill="url(#b)"/>
      <path d="M62 44 L84 10 L92 26 L106 20 L88 50 L80 36z" fill="#ffd75a" stroke="#5a2a08" stroke-width="2"/>''',
            glow)
    def sheet(name, text, width, height, size, color):
        letters = "".join(f'<text x="{(i + .5) * width}" y="{height * .82}">{c}</text>' for i, c in enumerate(text))
        picture(name, width * len(text), height, f'''<g font-family="DejaVu Sans" font-weight="bold" font-size="{size}"
          text-anchor="middle" fill="{color}" stroke="#3a1a00" stroke-width="1">{letters}</g>''')
    sheet("font/battle_up.png", "0123456789", 25, 30, 28, "#ffd75a")
    sheet("font/battle_up_delta.png", "+0123456789", 20, 23, 21, "#6dff9a")
    sheet("font/battle_piaozi_putong.png", "0123456789", 14, 18, 17, "#ffffff")
    sheet("font/battle_piaozi_baoji.png", "0123456789", 17, 22, 21, "#ff8a3a")
    for name, text, color in ("baoji", "CRIT", "#ff8a3a"), ("miss", "MISS", "#9ad0ff"), ("resist", "RESIST", "#c8c8c8"):
        sheet(f"battlescene/ui/_text_{name}.png", [text], 22 * len(text), 30, 26, color)


PLANE_COLUMNS = """MemberID Name Level Quality ElemType PingJia PropCoe CombatCoe MaxCombat IconID GetType GetPieceID
 GetPieceNumber GetNeedGold GetNeedDiamond SkillCommon SkillCommonBind SkillCommonAction IsAutoCommon SkillInitial
 SkillInitialBind SkillInitialAction SkillSub1 SkillSub1Bind SkillSub1Action IsAutoSub1 SkillSub2 SkillSub2Bind
 SkillSub2Action IsAutoSub2 SkillSub3 SkillSub3Bind SkillSub3Action IsAutoSub3 MemberModel FinalModel SpecialID
 IsArenaUse MemberStar ReturnGold RebirthCostDiamond RelationID Description""".split()
PLANES = [{"MemberID": 710, "Name": "云雀 Sky Lark", "Quality": 200, "PingJia": "80;4", "MemberModel": "sample_plane",
           "SkillCommon": 100, "SkillCommonBind": 0, "IsAutoCommon": 1, "Description": "飞得很稳 Flies steadily"}]

# Features and their names; all are open.
SYSTEM_COLUMNS = """SystemID Name OpenLevel OpenVIP OpenCond LevelUpShow Icon TipsStringID LevelUpStringID DailyShow
 Desc GuideStepID""".split()
SYSTEMS = {1: "战机 Planes", 4: "装备 Equipment", 5: "背包 Bag", 9: "金币 Gold", 10: "任务 Tasks", 11: "聊天 Chat", 12: "好友 Friends",
           13: "邮件 Mail", 14: "设置 Settings", 22: "出征 Campaign", 24: "无尽 Endless", 25: "竞技 Arena", 28: "编队 Line-up",
           29: "军团 Guild", 43: "指挥官 Officers", 46: "英雄 Heroes", 65: "基地 Base"}

VIP_COLUMNS = """Vip Recharge Item EndlessPowerPointInterval EndlessBuyPowerPoint ArenaFreeChallengeCount
 ArenaChallengeCountLimit BagSize BossTowerReset HeroSpBuy HeroSpMax ComposeBuyTimes GuildBossBuyCount DarkDraw
 HeroPosition PatrolBuy ExploreNaiLiMax BuildQueue BuildProductUp BuildEquipTimes FlyingChessStep FullBossDiamondQHTimes
 FullBossAttackReward MemberEquipRefineCrit YuanLiTowerReset Right Desc""".split()
GIFT_COLUMNS = "ID Name Desc Icon Limit Type Cost Discount VIPLimit Items Level ShowType Description".split()


def main():
    frames(), planes(), marks(), banner(), tutorial(), combat_point()
    table("string.tbl", "Texts", ["ID", "Readme", "StringDesc"], [(i, "-", text) for i, text in STRINGS.items()])
    table("system.tbl", "Features", SYSTEM_COLUMNS,
          [[i, name, 1, 0, 1] + [0] * 5 + ["", 0] for i, name in SYSTEMS.items()])
    table("spvip.tbl", "Stamina", ["Vip", "BuySpTimes", "SpLimit", "SpGetBack", "NebulaEnergyBuyTimes", "NebulaEnergyLimit",
                                   "Desc"], [[vip, 3 + vip, 120 + 10 * vip, 0, 0, 0, ""] for vip in range(4)])
    table("level.tbl", "Levels", ["Level", "Exp", "Sp", "Diamond", "Gold", "Battle_AttributePerLevel",
                                  "Leader_CombatCapacity"], [[i, 1000 * i, 10, 0, 0, "", 0] for i in range(1, 61)])
    table("vipright.tbl", "Rights", VIP_COLUMNS,
          [[vip, 100 * vip, "", *[0] * (len(VIP_COLUMNS) - 5), "", ""] for vip in range(4)])
    table("fuligiftlimit.tbl", "Gift packs", GIFT_COLUMNS,
          [[1, "螺丝包 Box of screws", "", 1, 5, 1, "1;10|3;20|6;50", "", "3;2", "1001;10", 1, 1, ""]])
    table("member.tbl", "Planes", PLANE_COLUMNS, [[plane.get(name, "") for name in PLANE_COLUMNS] for plane in PLANES])


if __name__ == "__main__":
    main()
