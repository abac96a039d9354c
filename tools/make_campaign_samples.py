#!/usr/bin/env python3
"""Draws the pictures of the campaign's maps, the towers and the windows after a battle.

Change something below, run this, commit the result. Needs Debian's librsvg2-bin and optipng.
"""
import math
import random

from make_samples import gradient, picture

MAP = "normalscene/checkpoint/"
BLUE, RED, GOLD = ("#9fe6ff", "#1e6fd0"), ("#ffb199", "#b3261e"), ("#fff3b0", "#e08a12")
GREY, GREEN, VIOLET = ("#aab4c4", "#465063"), ("#b9ffcf", "#1f8f55"), ("#e6c8ff", "#6b32b8")


def shade(colors):
    return gradient("c", (0, colors[0], 1), (1, colors[1], 1))


def polygon(size, corners, inner=1, margin=3):
    """A star when every other corner lies further in."""
    radius = size / 2 - margin
    angles = [(math.pi * i / corners, radius * (inner if i % 2 else 1)) for i in range(0, 2 * corners, 2 if inner == 1 else 1)]
    return " ".join(f"{size / 2 + r * math.sin(a):.1f},{size / 2 - r * math.cos(a):.1f}" for a, r in angles)


def badge(name, size, colors, corners=6, inner=1, eyes=False):
    half = size / 2
    face = "".join(f'<path d="M{half + side * size * .05} {half + size * .04} l{side * size * .2} {-size * .14} v{size * .16}z" fill="#fff"/>'
                   for side in (-1, 1)) if eyes else ""
    picture(name, size, size, f'<polygon points="{polygon(size, corners, inner)}" fill="url(#c)" stroke="#0b1d3d" '
                              f'stroke-width="4" stroke-linejoin="round"/>{face}', shade(colors))


def chest(name, colors, lid=0, full=False):
    light = '<ellipse cx="40" cy="30" rx="30" ry="16" fill="#fff8c0"/>' if full else ""
    picture(name, 80, 72, f'''{light}<g fill="url(#c)" stroke="#0b1d3d" stroke-width="3">
      <rect x="8" y="34" width="64" height="34" rx="4"/>
      <path d="M8 {34 - lid} v-8 q0 -12 14 -12 h36 q14 0 14 12 v8z"/><rect x="34" y="32" width="12" height="16" rx="3"/></g>''',
            shade(colors))


def sky(name, top, bottom, seed):
    chance = random.Random(seed)
    stars = "".join(f'<circle cx="{chance.randrange(320)}" cy="{chance.randrange(480)}" r="{chance.choice((.4, .6, 1))}" '
                    f'fill="#fff" opacity=".6"/>' for _ in range(90))
    picture(name, 320, 480, f'<rect width="320" height="480" fill="url(#c)"/>{stars}', shade((top, bottom)))


def word(name, width, height, text, colors=GOLD):
    picture(name, width, height, f'<text x="50%" y="{height * .8}" text-anchor="middle" font-family="DejaVu Sans" '
                                 f'font-weight="bold" font-size="{height * .8}" fill="url(#c)">{text}</text>', shade(colors))


def chapters():
    sky(MAP + "CheckPiont_bg1.png", "#07122e", "#17407a", 1)
    sky(MAP + "CheckPiont_bg3.png", "#1d0726", "#6a1f47", 2)
    badge(MAP + "checkpoint_boss1.png", 84, BLUE)
    badge(MAP + "checkpoint_boss2.png", 112, RED, 8, .78, eyes=True)
    badge(MAP + "checkpoint_boss_1.png", 160, RED, 8, .78, eyes=True)
    for name in ("jiantouw", "elite_line_active"):
        picture(f"{MAP}{name}.png", 14, 18, '<path d="M1 12 L7 4 L13 12" fill="none" stroke="#fff" stroke-width="3"/>')
    for ring, dashes in enumerate(("40 24", "8 12", "90 60"), 1):
        picture(f"{MAP}icon_dangqianguanka{ring}.png", 120, 120, f'<circle cx="60" cy="60" r="{46 + 4 * ring}" fill="none" '
                f'stroke="#ffe27a" stroke-width="2.5" stroke-dasharray="{dashes}"/>')
    for number in (1, 2, 3):
        word(f"{MAP}chapter_{number}.png", 240, 44, f"Chapter {number}")
    for metal, colors in (("silver", GREY), ("gold", GOLD), ("diamond", BLUE)):
        chest(f"{MAP}{metal}_treasure.png", colors)
        chest(f"{MAP}{metal}_treasure_open.png", colors, 12)
        chest(f"{MAP}{metal}_treasure_open_fill.png", colors, 12, True)
    for kind, colors in (("putong", BLUE), ("jingying", RED)):
        for state, opacity in (("", .35), ("_xuanze", 1)):
            picture(f"battleui/Button_treasure_{kind}{state}.png", 150, 52,
                    f'<rect x="2" y="2" width="146" height="48" rx="12" fill="{colors[1]}" opacity="{opacity}"/>')


def heroes():
    for number in range(1, 5):
        chance = random.Random(number)
        stars = [(12 + 18 * i, chance.randrange(10, 86)) for i in range(5)]
        picture(f"normalscene/herocamp/{number}.png", 96, 96,
                f'<polyline points="{" ".join(f"{x},{y}" for x, y in stars)}" fill="none" stroke="#5f86c8"/>' +
                "".join(f'<circle cx="{x}" cy="{y}" r="2.5" fill="#dff2ff"/>' for x, y in stars))
    for number in range(1, 6):
        picture(f"{MAP}elite_bg{number}.jpg", 640, 64, '<rect width="640" height="64" fill="#0d1c44"/>')
    for state, colors in (("clock", GREY), ("active", BLUE), ("completed", GREEN)):
        badge(f"{MAP}elite_monster_{state}.png", 64, colors, eyes=True)
    for state, colors in (("clock", GREY), ("active", RED)):
        badge(f"{MAP}elite_boss_{state}.png", 96, colors, 8, .78, eyes=True)
    chest(MAP + "elite_gift_active.png", GOLD)
    chest(MAP + "elite_gift_recived.png", GOLD, 12)
    for name, size in (("l1", 28), ("l2", 22), ("s1", 12), ("s2", 10), ("s3", 8)):
        picture(f"{MAP}star_{name}.png", size, size, f'<polygon points="{polygon(size, 4, .3, 0)}" fill="#dff2ff"/>')


def tree():
    folder = "normalscene/yuanli/yuanli_skill/yuanli_"
    for state, colors in (("active", VIOLET), ("activeno", GREY)):
        badge(f"{folder}{state}_bigbg.png", 96, colors)
        badge(f"{folder}{state}_smallbg.png", 64, colors)
    for part, letter in enumerate("EHWT", 1):
        word(f"{folder}word_{part}.png", 36, 36, letter, ("#dfe6f0", "#aab4c4"))
        word(f"{folder}word_{part}_light.png", 36, 36, letter)


def towers():
    for state, colors in (("closed", GREY), ("open", BLUE), ("passed", GREEN)):
        badge(f"normalscene/starcraft/starcraft_monster_{state}.png", 64, colors, eyes=True)
        badge(f"normalscene/starcraft/starcraft_boss_{state}.png", 88, colors, 8, .78, eyes=True)
    rings = "".join(f'<circle cx="200" cy="200" r="{r}" fill="#0c3a3a" fill-opacity=".3" stroke="#3fe0b0"/>' for r in (196, 130, 64))
    picture("normalscene/starcraft/radar_disc.png", 400, 400, rings)
    picture("normalscene/starcraft/rader.png", 196, 60, '<path d="M0 54 L188 0 A196 196 0 0 1 196 54z" fill="#3fe0b0" opacity=".5"/>')
    picture("normalscene/starcraft/starcraft_radar_dots.png", 12, 12, '<circle cx="6" cy="6" r="6" fill="#ff8a6a"/>')
    for name, size, colors in (("big", 220, VIOLET), ("big_gold", 220, GOLD), ("small", 64, VIOLET)):
        badge(f"normalscene/yuanli/yuanli_monster_{name}.png", size, colors, 7, .7, eyes=True)
    for tier, colors in ((1, GREEN), (2, BLUE)):
        chest(f"normalscene/common/common_treasure_{tier}.png", colors)


def results():
    badge("common/checkpoint_settlement_star1.png", 110, GOLD, 5, .5)
    badge("common/checkpoint_settlement_star2.png", 110, GREY, 5, .5)
    badge("common/common_gold.png", 36, GOLD, 12)
    badge("common/common_diamond.png", 36, BLUE, 4)
    picture("common/rays.png", 256, 256, f'<polygon points="{polygon(256, 14, .12, 0)}" fill="url(#r)"/>',
            gradient("r", (0, "#ffe9a0", .8), (1, "#ffe9a0", 0), kind="radial", where=""))
    for side, colors in (("front", GOLD), ("back", BLUE), ("cover", VIOLET)):
        picture(f"common/checkpoint_tongguan_card_{side}.png", 160, 220, '<rect x="3" y="3" width="154" height="214" rx="14" '
                'fill="#14264d" stroke="url(#c)" stroke-width="6"/>', shade(colors))
    word("common/common_text_click.png", 300, 30, "Tap to go on", BLUE)


if __name__ == "__main__":
    chapters()
    heroes()
    towers()
    tree()
    results()
