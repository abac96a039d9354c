#!/usr/bin/env python3
"""Draws what stands in for the pictures of the login.

Change something below, run this, commit the result. The pictures need Debian's librsvg2-bin and optipng.
"""
import random

from make_samples import gradient, hero, picture


def sky():
    """A planet below a nebula: the login's background, drawn at half its size."""
    chance = random.Random(4)
    colors = (gradient("sky", (0, "#050816", 1), (.45, "#122a5c", 1), (.8, "#3a1d5e", 1), (1, "#0a0d22", 1)) +
              gradient("mist", (0, "#8fd8ff", .5), (.5, "#4a6ad0", .22), (1, "#4a6ad0", 0), kind="radial", where="") +
              gradient("rose", (0, "#ff9ad0", .4), (.5, "#a03c9a", .18), (1, "#a03c9a", 0), kind="radial", where="") +
              gradient("land", (0, "#bff2ff", 1), (.012, "#4fa8e0", 1), (.08, "#1a4c94", 1), (.2, "#070e26", 1)) +
              gradient("air", (.86, "#7fdcff", 0), (.9, "#7fdcff", .55), (1, "#7fdcff", 0), kind="radial", where=""))
    stars = "".join(
        f'<circle cx="{chance.uniform(0, 360):.0f}" cy="{chance.uniform(0, 560):.0f}" r="{chance.choice((.5, .6, .8, 1.2))}" '
        f'fill="#fff" opacity="{chance.uniform(.3, 1):.1f}"/>' for _ in range(150))
    picture("loginscene/login_bg.png", 360, 780, f'''
      <rect width="360" height="780" fill="url(#sky)"/>
      <ellipse cx="90" cy="230" rx="240" ry="150" fill="url(#mist)"/>
      <ellipse cx="290" cy="400" rx="220" ry="190" fill="url(#rose)"/>
      <ellipse cx="180" cy="470" rx="260" ry="90" fill="url(#mist)"/>{stars}
      <circle cx="180" cy="1010" r="500" fill="url(#air)"/>
      <circle cx="180" cy="1010" r="440" fill="url(#land)"/>''', colors)


def logo():
    gold = gradient("g", (0, "#fffbe0", 1), (.5, "#ffd04a", 1), (1, "#e0700c", 1))
    picture("loginscene/logo.png", 480, 180, '''
      <path d="M30 118 C120 150 360 150 450 118 C360 132 120 132 30 118z" fill="#7fdcff" opacity=".9"/>
      <text x="240" y="88" font-family="WenQuanYi Micro Hei" font-weight="bold" font-size="82" text-anchor="middle"
            letter-spacing="8" fill="url(#g)" stroke="#3a1600" stroke-width="8"
            paint-order="stroke" stroke-linejoin="round">星空弹幕</text>
      <text x="240" y="168" font-family="DejaVu Sans" font-weight="bold" font-size="30" text-anchor="middle"
            letter-spacing="14" fill="#e4f6ff" stroke="#0b2447" stroke-width="1">STARFIRE</text>''', gold)


def words():
    """Texts that are pictures."""
    def word(name, width, text, color, fill):
        picture(f"loginscene/{name}.png", width, 28, f'''
          <rect x="1" y="1" width="{width - 2}" height="26" rx="13" fill="{fill}"/>
          <text x="{width / 2}" y="20" font-family="DejaVu Sans" font-weight="bold" font-size="15" text-anchor="middle"
                fill="{color}">{text}</text>''')
    word("sever_new_label", 52, "NEW", "#ffffff", "#1f9e4a")
    word("login_sever_label_hot", 52, "HOT", "#ffffff", "#d0381c")
    word("server_status_weihu", 66, "REST", "#1a2233", "#aab3c0")
    for channel in ("", "_huawei", "_dalvo"):
        picture(f"loginscene/text_fangchenmi{channel}.png", 560, 40, '''
          <g font-family="WenQuanYi Micro Hei" font-size="15" text-anchor="middle" fill="#a9c4e4">
          <text x="280" y="15">适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。</text>
          <text x="280" y="35">Play in measure, rest in time, and enjoy both.</text></g>''')


def figures():
    """The two whom a new player can be, and a face for the loading screen."""
    def figure(name, suit, hair, long):
        colors = gradient("s", (0, suit, 1), (1, "#0c1a3a", 1)) + gradient("v", (0, "#bff4ff", 1), (1, "#2a7fd0", 1))
        locks = f'<path d="M92 70 C80 150 96 170 100 176 L160 176 C166 168 180 150 168 70z" fill="{hair}"/>' if long else ""
        picture(f"uieffect/plane_effect/{name}/body.png", 260, 480, f'''
          {locks}<path d="M114 150 h32 v44 h-32z" fill="#f0c4a4" stroke="#060c1a" stroke-width="3"/>
          <path d="M60 470 C62 380 66 300 78 230 C84 196 104 180 130 180 C156 180 176 196 182 230
                   C194 300 198 380 200 470 H146 L132 330 L116 470z" fill="url(#s)" stroke="#060c1a" stroke-width="4"/>
          <path d="M80 226 C52 260 40 320 46 372 L64 374 C64 330 72 300 92 270z M180 226 C208 260 220 320 214 372
                   L196 374 C196 330 188 300 168 270z" fill="url(#s)" stroke="#060c1a" stroke-width="4"/>
          <path d="M96 238 L130 258 L164 238 L156 318 H104z" fill="#e8f4ff" opacity=".85"/>
          <circle cx="130" cy="276" r="11" fill="#5fe0ff"/><path d="M82 338 H178 V354 H82z" fill="#ffcf4a"/>
          <ellipse cx="130" cy="112" rx="40" ry="50" fill="#ffdcc0" stroke="#060c1a" stroke-width="3"/>
          <path d="M86 112 C80 50 110 40 130 40 C150 40 180 50 174 112 C166 84 150 76 130 78 C110 76 94 84 86 112z"
                fill="{hair}" stroke="#060c1a" stroke-width="3"/>
          <path d="M92 104 H168 C168 128 150 130 144 130 L130 122 L116 130 C110 130 92 128 92 104z" fill="url(#v)"
                stroke="#060c1a" stroke-width="3"/><path d="M118 146 q12 8 24 0" stroke="#a04a30" stroke-width="3"
                fill="none" stroke-linecap="round"/>''', colors)
    figure("Z_01_rw", "#3f8fe0", "#2a2030", False)
    figure("Z_02_rw", "#d0508a", "#8a3a1c", True)


def portraits():
    """Those who look at the player while the game loads."""
    faces = {"bingnv": ("#bfeaff", "#5aa8e0"), "gongzhu": ("#ffd0e4", "#c05a9a"), "gangtiezhanshen": ("#c8d4de", "#5a6a7a"),
             "xinshou": ("#3a2a20", "#3f8fe0"), "huonv": ("#ff8a4a", "#b0301c"), "datianshi": ("#fff0b0", "#c8a03a")}
    for name, (hair, suit) in faces.items():
        colors = gradient("b", (0, "#2c5a9c", 1), (1, "#0a1530", 1)) + gradient("v", (0, "#e8fbff", 1), (1, "#2a7fd0", 1))
        picture(f"membericon/{name}.png", 220, 220, f'''
          <rect x="4" y="4" width="212" height="212" rx="28" fill="url(#b)" stroke="#8fd0ff" stroke-width="5"/>
          <path d="M40 212 C42 168 76 150 110 150 C144 150 178 168 180 212z" fill="{suit}" stroke="#060c1a" stroke-width="4"/>
          <path d="M58 120 C44 40 90 24 110 24 C130 24 176 40 162 120 C160 150 152 166 146 170 H74 C68 166 60 150 58 120z"
                fill="{hair}" stroke="#060c1a" stroke-width="4"/>
          <ellipse cx="110" cy="104" rx="40" ry="50" fill="#ffdcc0"/>
          <path d="M70 92 C76 62 92 54 110 56 C128 54 144 62 150 92 C140 74 126 72 110 74 C94 72 80 74 70 92z" fill="{hair}"/>
          <path d="M72 92 H148 C148 116 130 118 124 118 L110 110 L96 118 C90 118 72 116 72 92z" fill="url(#v)"
                stroke="#060c1a" stroke-width="3"/>
          <path d="M98 136 q12 8 24 0" stroke="#a04a30" stroke-width="3.5" fill="none" stroke-linecap="round"/>''', colors)


def ship():
    """The plane above the login, at twice its size, and its engine's light."""
    hero("uieffect/login/ship.png", 2)
    light = gradient("j", (0, "#ffffff", 1), (.3, "#7fdcff", .8), (1, "#1b5bff", 0), kind="radial", where="")
    picture("uieffect/login/jet.png", 48, 110, '<ellipse cx="24" cy="55" rx="20" ry="55" fill="url(#j)"/>', light)


def main():
    sky(), logo(), words(), figures(), ship(), portraits()


if __name__ == "__main__":
    main()
