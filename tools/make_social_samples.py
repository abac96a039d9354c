#!/usr/bin/env python3
"""Draws the pictures of the lists of players: heads, medals, row backgrounds, titles, guild crests and mail.

Change something below, run this, commit the result. Needs Debian's librsvg2-bin and optipng.
"""
from make_campaign_samples import BLUE, GOLD, GREEN, GREY, RED, VIOLET, polygon, shade
from make_samples import picture

SILVER, BRONZE = ("#ffffff", "#8d9bb0"), ("#ffd0a0", "#9a5420")


def text(x, y, size, words, color="#fff"):
    return (f'<text x="{x}" y="{y}" text-anchor="middle" font-family="DejaVu Sans" font-weight="bold" '
            f'font-size="{size}" fill="{color}">{words}</text>')


def plate(name, width, height, colors, body="", opacity=1):
    picture(name, width, height, f'<rect x="2" y="2" width="{width - 4}" height="{height - 4}" rx="11" fill="url(#c)" '
            f'fill-opacity="{opacity}" stroke="{colors[0]}" stroke-width="2"/>{body}', shade(colors))


def players():
    for number, colors in enumerate((RED, GREEN, VIOLET, GOLD), 1):
        pilot = (f'<path d="M14 93 C16 68 80 68 82 93z" fill="#22345a"/><circle cx="48" cy="44" r="27" fill="#eef4ff"/>'
                 f'<rect x="27" y="34" width="42" height="22" rx="11" fill="#16264a"/>'
                 f'<path d="M44 17 h8 v15 h-8z" fill="{colors[1]}"/><path d="M34 41 h12" stroke="{colors[0]}" stroke-width="3"/>')
        for folder in ("", "noframe/"):
            plate(f"normalscene/soul/{folder}{number}.png", 96, 96, colors, pilot)
    for place, (word, colors) in enumerate((("first", GOLD), ("second", SILVER), ("third", BRONZE)), 1):
        medal = f'<polygon points="{polygon(64, 12, .84)}" fill="url(#c)"/>' + text(32, 43, 30, place, "#2a1c08")
        for name in (f"arena/arena_icon_{word}", f"secretgold/icon_no{place}"):
            picture(f"normalscene/{name}.png", 64, 64, medal, shade(colors))
    plate("normalscene/common/common_bg.png", 64, 64, ("#3f6593", "#1c3560"), opacity=.45)
    for name in ("common/common_bg_mine", "arena/arena_myself_list_bg"):
        plate(f"normalscene/{name}.png", 64, 64, GOLD, opacity=.3)
    for number, (title, colors) in enumerate((("Cadet", GREEN), ("Veteran", VIOLET), ("Champion", RED)), 1):
        plate(f"normalscene/chenghao/{number}.png", 150, 44, colors, text(75, 30, 22, title))


def guilds():
    shield = '<path d="M40 4 L72 14 V42 C72 60 54 72 40 77 C26 72 8 60 8 42 V14z" fill="url(#c)" stroke="#fff" stroke-width="2"/>'
    for level, colors in enumerate((GREY, GREEN, BLUE, VIOLET, GOLD), 1):
        picture(f"GuildIcon/{level}.png", 80, 80, shield + text(40, 52, 34, level), shade(colors))
        picture(f"GuildIcon/10{level}.png", 80, 80, f'<polygon points="{polygon(80, 4 + level, .6)}" fill="url(#c)"/>', shade(colors))
    picture("normalscene/armycorps/1.png", 80, 80, shield + text(40, 52, 34, "I"), shade(RED))
    for name, word in (("audit", "Chat"), ("armycorps", "Found")):
        for state, opacity in (("", 1), ("_click", .6)):
            plate(f"normalscene/common/common_bottom_{name}{state}.png", 100, 64, BLUE, text(50, 39, 18, word), opacity)
    for state, opacity in (("", 1), ("_click", .6)):
        plate(f"common/common_button_blue{state}.png", 64, 64, BLUE, opacity=opacity)


def mail():
    for name, colors, flap in (("unread", GOLD, 38), ("markread", GREY, 2)):
        picture(f"normalscene/mailbox/mailbox_icon_{name}.png", 64, 64,
                f'<rect x="6" y="18" width="52" height="36" rx="4" fill="url(#c)"/>'
                f'<path d="M7 19 L32 {flap} L57 19" fill="{colors[0]}" stroke="{colors[1]}" stroke-width="2"/>', shade(colors))
    for name, colors, sign in (("dispose", GOLD, "?"), ("pass", GREEN, "✓"), ("refuse", RED, "×")):
        plate(f"common/message_icon_{name}.png", 52, 52, colors, text(26, 38, 32, sign))


if __name__ == "__main__":
    players()
    guilds()
    mail()
