#!/usr/bin/env python3
"""Draws the pictures of the ladders, the hunts, the exploration, the patrol and the mine.

Change something below, run this, commit the result. Needs Debian's librsvg2-bin and optipng.
"""
from make_campaign_samples import BLUE, GOLD, GREEN, GREY, MAP, RED, VIOLET, badge, chest, shade, word
from make_samples import picture


def plate(name, width, height, colors, opacity=1):
    picture(name, width, height, f'<rect x="1" y="1" width="{width - 2}" height="{height - 2}" rx="8" fill="url(#c)" '
                                 f'opacity="{opacity}" stroke="{colors[0]}"/>', shade(colors))


def ladders():
    badge(MAP + "hell_checkpoint_bg.png", 84, VIOLET)
    badge(MAP + "hell_checkpointboss_bg.png", 104, RED, 8, .78)
    badge(MAP + "checkpoint_boss1_weijihuo.png", 84, GREY)
    badge(MAP + "checkpoint_boss2_weijihuo.png", 112, GREY, 8, .78, eyes=True)
    picture(MAP + "checkpoint_bottom.png", 64, 16, '<ellipse cx="32" cy="8" rx="30" ry="7" opacity=".4"/>')
    picture(MAP + "elite_line.png", 16, 16, '<circle cx="8" cy="8" r="4" fill="#fff"/>')
    picture(MAP + "finish.png", 48, 48, '<path d="M8 26 l11 12 l22 -28" fill="none" stroke="#7dff9f" stroke-width="7"/>')


def hunts():
    for number, colors in enumerate((VIOLET, RED, GREEN, BLUE, GOLD, GREY), 1):
        badge(f"normalscene/hunting/{number}.png", 170, colors, 4 + number, .7, eyes=True)
    for number, name in enumerate(("Shade", "Ember", "Blight"), 11):
        word(f"normalscene/hunting/{number}.png", 160, 50, name)
    chest("normalscene/explore/treasure_close.png", BLUE)
    chest("normalscene/explore/treasure_open.png", BLUE, 8, full=True)


def tasks():
    for grade, colors in enumerate((GREEN, BLUE, VIOLET, GOLD), 1):
        plate(f"normalscene/patrol/back{grade + 1}.png", 310, 117, colors, .3)
        plate(f"normalscene/mine/mine_plunder_list_bg{grade}.png", 310, 66, colors, .3)
    badge("normalscene/patrol/star.png", 40, GOLD, 5, .5)
    badge("normalscene/patrol/kongxing.png", 40, GREY, 5, .5)
    for name, text, colors in (("recapture", "Retaken", GREEN), ("plunder_success", "Held", BLUE), ("plunder_expire", "Over", GREY)):
        word(f"normalscene/mine/mine_{name}.png", 150, 36, text, colors)


if __name__ == "__main__":
    ladders()
    hunts()
    tasks()
