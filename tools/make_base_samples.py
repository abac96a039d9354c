#!/usr/bin/env python3
"""Draws the pictures of the base, the leader and the tasks.

Change something below, run this, commit the result. Needs Debian's librsvg2-bin and optipng.
"""
from make_campaign_samples import BLUE, GOLD, GREEN, GREY, MAP, RED, VIOLET, chest, polygon, shade
from make_samples import picture
from make_social_samples import BRONZE, SILVER, plate, text


def figure(name, size, colors, outline):
    """An outline drawn in a square of 100."""
    picture(name, size, size, f'<path transform="scale({size / 100})" d="{outline}" fill="url(#c)" '
            f'stroke="{colors[0]}" stroke-width="2" stroke-linejoin="round"/>', shade(colors))


def buttons():
    for name, colors, word in (("lock", GREY, "Locked"), ("construct", GREEN, "Build"), ("up", BLUE, "Raise"),
                               ("timeup", GOLD, "Hurry"), ("equip", GREEN, "Make")):
        plate(f"normalscene/build/build_{name}.png", 88, 88, colors, text(44, 51, 19, word))
    for name, colors, word in (("lingqu", GOLD, "Claim"), ("qianwang", BLUE, "Go")):
        plate(f"normalscene/daily/button_{name}.png", 140, 52, colors, text(70, 34, 22, word))
    for name, opacity in (("top", .25), ("xuanzhong", .8)):
        plate(f"normalscene/build/buildtask_{name}.png", 210, 66, BLUE, opacity=opacity)


def base():
    for name, colors, outline in (
            ("zhihuijidi", BLUE, "M8 92 V62 H30 V40 H46 V10 H54 V40 H70 V62 H92 V92z"),
            ("ziyuankuangqu", BRONZE, "M6 92 L30 40 L44 62 L62 18 L94 92z"),
            ("kejizhongxin", VIOLET, "M10 92 V70 A40 40 0 0 1 47 32 V10 H53 V32 A40 40 0 0 1 90 70 V92z"),
            ("zhuangbeigongchang", RED, "M8 92 V50 L30 64 V50 L52 64 V50 L74 64 V14 H90 V92z"),
            ("mine", BRONZE, "M10 40 H90 L78 84 H22z M26 36 L42 16 L56 28 L66 20 L78 36z"),
            ("tech", VIOLET, "M40 10 H60 V40 L86 88 H14 L40 40z"),
            ("command", GOLD, "M14 40 L50 14 L86 40 V58 L50 32 L14 58z M14 70 L50 44 L86 70 V88 L50 62 L14 88z")):
        figure(f"normalscene/build/{name}.png", 128, colors, outline)
    for item, (name, word, colors) in enumerate((("tie", "Iron", SILVER), ("tong", "Copper", BRONZE), ("you", "Oil", VIOLET)), 30):
        figure(f"dailyicon/{item}.png", 48, colors, "M8 76 L24 32 H76 L92 76z")
        picture(f"normalscene/build/text_{name}.png", 70, 30, text(35, 21, 16, word, colors[0]))


def leader():
    blade = "M50 4 L60 18 V62 H74 V70 H55 V94 H45 V70 H26 V62 H40 V18z"
    shield = "M50 6 L88 18 V52 C88 74 68 88 50 95 C32 88 12 74 12 52 V18z"
    bolt = "M58 4 L20 56 H46 L38 96 L80 40 H54z"
    for item, colors, outline in ((35001, SILVER, blade), (35002, BLUE, shield), (35003, GOLD, bolt), (50200, GOLD, blade),
                                  (50300, GREEN, shield), (50400, VIOLET, bolt), (50500, RED, blade)):
        figure(f"equipicon/{item}.png", 170, colors, outline)
    for name, colors, points in ([(f"rankicon/{rank}", colors, 3 + rank) for rank, colors in enumerate((GREY, BRONZE, SILVER, GOLD), 1)] +
                                 [(f"normalscene/majorcity/honor_{size}", colors, 12)
                                  for size, colors in (("normal", BRONZE), ("high", SILVER), ("highest", GOLD))]):
        picture(f"{name}.png", 96, 96, f'<polygon points="{polygon(96, points, .6)}" fill="url(#c)"/>', shade(colors))


def tasks():
    for name, colors in (("green", GREEN), ("blue", BLUE)):
        chest(f"{MAP}{name}_treasure.png", colors)
        chest(f"{MAP}{name}_treasure_open.png", colors, 12)
        chest(f"{MAP}{name}_treasure_fill.png", colors, 12, True)
    chest("normalscene/common/maintask_treasure_close.png", GOLD)
    chest("normalscene/common/maintask_treasure.png", GOLD, 12, True)
    picture("dailyicon/daily_active_150.png", 50, 24, text(25, 18, 16, "150"))
    picture("uieffect/biankuang/frame.png", 88, 88,
            '<rect x="4" y="4" width="80" height="80" rx="10" fill="none" stroke="#ffe27a" stroke-width="5"/>')
    for name in ("battlemodel/chest_rays.png", "uieffect/daily_effect/rays.png"):
        picture(name, 96, 96, f'<polygon points="{polygon(96, 10, .3)}" fill="#9fe6ff" opacity=".4"/>')


if __name__ == "__main__":
    buttons()
    base()
    leader()
    tasks()
