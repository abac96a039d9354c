#!/usr/bin/env python3
"""Draws the pictures that all windows share, under their real names.

Change something below, run this, commit the result. The pictures need Debian's librsvg2-bin and optipng.
"""
from make_samples import gradient, picture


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


def main():
    frames(), planes(), marks(), banner(), tutorial(), combat_point()


if __name__ == "__main__":
    main()
