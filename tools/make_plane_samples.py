#!/usr/bin/env python3
"""Draws the pictures of the hangar, the line-up, the commanders and the skins.

Change something below, run this, commit the result. Needs Debian's librsvg2-bin and optipng.
"""
import colorsys

from make_campaign_samples import BLUE, GOLD, GREEN, GREY, RED, VIOLET, badge, shade
from make_samples import mirrored, picture


def hue(number):
    return "#%02x%02x%02x" % tuple(int(255 * part) for part in colorsys.hsv_to_rgb(number * .17 % 1, .55, .95))


def word(name, width, height, text, color, size=18, back=""):
    picture(name, width, height, f'''{back}<text x="{width / 2}" y="{height / 2 + size * .36}" font-family="DejaVu Sans"
      font-weight="bold" font-size="{size}" text-anchor="middle" fill="{color}">{text}</text>''')


def button(name, text, color="#1e6fd0"):
    word(name, 150, 52, text, "#fff", back=f'<rect x="2" y="2" width="146" height="48" rx="10" fill="{color}"/>')


def icons():
    for plane in [*range(710, 717), *range(721, 726)]:
        span = 6 + plane % 4 * 5
        picture(f"membericon/{plane}.png", 96, 96, mirrored(96, f'''<path d="M48.5 6 L40 36 L{span} 66 V78 L40 68 L32 90 L48.5 82z"
          fill="{hue(plane)}" stroke="#0b1d3d" stroke-width="2"/>''') + '<ellipse cx="48" cy="40" rx="4" ry="10" fill="#fff"/>')
    for commander in range(1, 5):
        picture(f"commandericon/{commander}.png", 96, 96, f'''<path d="M12 94 q0 -34 36 -34 t36 34z" fill="{hue(commander)}"/>
          <circle cx="48" cy="38" r="22" fill="#ffe0c0"/><path d="M24 32 q24 -36 48 0z" fill="{hue(commander)}"/>''')
    for number, grade in enumerate(("D", "C", "B", "A", "S", "SS", "SSS", "SP")):
        word(f"normalscene/common/common_quality{grade}.png", 52, 52, grade, hue(number), 36 - 6 * len(grade))
    for name, text in (("patrol/addplanelock", "Locked"), ("patrol/addplane", "+"), ("patrol/active", "Open it"),
                       ("fit/fitdrive_help", "?"), ("common/common_lock_blue2", "Locked")):
        word(f"normalscene/{name}.png", 96, 96, text, "#aad2f5", 44 if len(text) == 1 else 17,
             '<rect x="2" y="2" width="92" height="92" rx="10" fill="#16284a" stroke="#3d6aa8" stroke-width="2"/>')
    badge("normalscene/plane/plane_icon_stars.png", 36, GOLD, 5, .5)
    for name, colors in (("orange", GOLD), ("red", RED)):
        badge(f"normalscene/memberskin/memberskin_star_{name}.png", 36, colors, 5, .5)
    for color in ("green", "red", "blue"):
        picture(f"normalscene/planetech/plane_tech_line_{color}.png", 44, 4, f'<rect width="44" height="4" fill="light{"coral" if color == "red" else color}"/>')
    badge("normalscene/specialicon/1.png", 76, VIOLET)
    badge("normalscene/guazai/guazai_awake.png", 64, BLUE)
    badge("normalscene/guazai/guazai_awakeoff.png", 64, GREY)
    for name, colors, turn in (("plane/shengji_arrow", GREEN, 0), ("planetech/arow_up", GREEN, 0), ("planetech/arow_down", RED, 180)):
        picture(f"normalscene/{name}.png", 26, 26, f'''<path d="M13 1 L25 14 H18 V25 H8 V14 H1z" fill="url(#c)"
          transform="rotate({turn} 13 13)"/>''', shade(colors))


def words():
    for name, color in (("big_blue", "#1e6fd0"), ("big_yellow", "#c98410"), ("yellow", "#c98410")):
        button(f"common/common_button_{name}.png", "", color)
        button(f"common/common_button_{name}_click.png", "", "#465063")
    button("common/common_button_orange.png", "", "#d8601a")
    for name, text in (("common/dress_up", "Carry"), ("common/dress_down", "Take off"), ("normalscene/common/button_Up", "Develop"),
                       ("normalscene/common/button_active", "Activate"), ("normalscene/plane/plane_tech_up", "Technique"),
                       ("normalscene/common/common_bottom_Godofwar", "Mysteries")):
        button(f"{name}.png", text)
    for name, text in (("plane/plane_tips_upgrade", "Higher quality"), ("fit/fit_tips_upgrade", "Better line-up"),
                       ("plane/level_tech_up", "Level bonus"), ("plane/quality_level_up", "Quality bonus"),
                       ("plane/strength_tech_up", "Star bonus"),
                       ("plane/tips_text_new_plane", "A new plane"), ("plane/text_newcommmander", "A new officer")):
        word(f"normalscene/{name}.png", 240, 50, text, "#ffd75a", 26)
    word("common/text_actived.png", 80, 26, "Reached", "#2dff81", 15)
    word("common/common_text_unactive.png", 80, 26, "Not yet", "#aab3c0", 15)


if __name__ == "__main__":
    icons()
    words()
