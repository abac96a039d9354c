#!/usr/bin/env python3
"""Draws the pictures and plays the sounds of samples/ anew. Needs Debian's librsvg2-bin, optipng and lame.

The sources are the drawings below: change one, run this, commit the result.
"""
import array
import math
import pathlib
import random
import subprocess
import wave

SAMPLES = pathlib.Path(__file__).resolve().parent.parent / "samples"


def gradient(name, *stops, kind="linear", where='x1="0" y1="0" x2="0" y2="1"'):
    rows = "".join(f'<stop offset="{at}" stop-color="{color}" stop-opacity="{alpha}"/>' for at, color, alpha in stops)
    return f'<{kind}Gradient id="{name}" {where}>{rows}</{kind}Gradient>'


def picture(name, width, height, body, definitions="", scale=1):
    path = SAMPLES / name
    path.parent.mkdir(parents=True, exist_ok=True)
    svg = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width * scale}" height="{height * scale}" '
           f'viewBox="0 0 {width} {height}"><defs>{definitions}</defs>{body}</svg>')
    subprocess.run(["rsvg-convert", "-o", path], input=svg.encode(), check=True)
    subprocess.run(["optipng", "-quiet", "-o5", path], check=True)


def mirrored(width, half):
    """A body and its mirror image about the middle."""
    return f'{half}<g transform="translate({width} 0) scale(-1 1)">{half}</g>'


def hero(name="picture/hero.png", scale=1):
    colors = (gradient("hull", (0, "#f4fbff", 1), (.45, "#a9c8e6", 1), (1, "#3f6593", 1)) +
              gradient("wing", (0, "#5fd3ff", 1), (.5, "#1e7fd0", 1), (1, "#123a78", 1)) +
              gradient("glass", (0, "#fff3b0", 1), (.5, "#ffb43a", 1), (1, "#a1480c", 1)) +
              gradient("jet", (0, "#ffffff", 1), (.3, "#8fe8ff", .95), (1, "#1b7bff", 0)))
    half = '''
      <path d="M50 104 l5 20 l5 -20z" fill="url(#jet)"/>
      <path d="M54 46 L10 84 L4 102 L14 98 L46 96 L54 88z" fill="url(#wing)" stroke="#0b2447" stroke-width="2"/>
      <path d="M50 56 L16 86 L12 94 L46 82z" fill="#ffffff" opacity=".22"/>
      <path d="M12 66 v30 h5 v-34z" fill="url(#hull)" stroke="#0b2447" stroke-width="1.5"/>
      <path d="M26 88 l16 -8 v6 l-16 6z" fill="#ffcf4a"/>
      <path d="M54 92 L38 112 L54 106z" fill="url(#wing)" stroke="#0b2447" stroke-width="2"/>
      <path d="M48 88 h12 v18 h-10z" fill="#27466f" stroke="#0b2447" stroke-width="1.5"/>'''
    body = mirrored(128, half) + '''
      <path d="M64 4 C72 22 78 46 78 70 L74 104 L64 110 L54 104 L50 70 C50 46 56 22 64 4z"
            fill="url(#hull)" stroke="#0b2447" stroke-width="2"/>
      <path d="M64 10 C60 28 56 48 56 70 L58 98 L64 102z" fill="#ffffff" opacity=".4"/>
      <path d="M64 36 C70 44 71 54 70 64 L64 70 L58 64 C57 54 58 44 64 36z" fill="url(#glass)" stroke="#5a2a08"/>
      <path d="M63 41 C60 47 59 54 60 61 L62 58z" fill="#fff" opacity=".8"/>'''
    picture(name, 128, 128, body, colors, scale)


def enemy(name, light, middle, dark, eye):
    colors = (gradient("shell", (0, dark, 1), (.5, middle, 1), (1, light, 1)) +
              gradient("eye", (0, "#ffffff", 1), (.35, eye, 1), (1, "#200010", 1), kind="radial", where=""))
    half = '''
      <path d="M44 20 L14 8 L4 34 L10 62 L22 44 L40 50z" fill="url(#shell)" stroke="#1c0714" stroke-width="2"/>
      <path d="M38 24 L17 14 L10 34 L13 46 L22 36z" fill="#fff" opacity=".16"/>
      <path d="M30 46 l6 26 l7 -22z" fill="url(#shell)" stroke="#1c0714" stroke-width="1.5"/>'''
    body = mirrored(96, half) + '''
      <path d="M48 6 C62 10 68 24 66 44 C64 64 56 78 48 90 C40 78 32 64 30 44 C28 24 34 10 48 6z"
            fill="url(#shell)" stroke="#1c0714" stroke-width="2"/>
      <path d="M46 11 C37 15 34 28 36 44 C37 56 41 66 46 74z" fill="#fff" opacity=".2"/>
      <circle cx="48" cy="46" r="10" fill="url(#eye)" stroke="#1c0714" stroke-width="2"/>'''
    picture(name, 96, 96, body, colors)


BULLETS = {"bullet_round": ("#ff4fa0", 0, 16), "bullet_gold": ("#ffb020", 16, 16),
           "bullet_blue": ("#3fb4ff", 32, 16), "bullet_green": ("#5fe06a", 48, 16)}


def bullets():
    """One sheet: round bullets, the hero's bolt and a gem, with their places in picture/bullets.plist."""
    body, colors, frames = "", "", {}
    for index, (name, (color, x, size)) in enumerate(BULLETS.items()):
        colors += gradient(f"b{index}", (0, "#ffffff", 1), (.45, "#ffffff", 1), (.6, color, 1), (.85, color, .9),
                           (1, color, 0), kind="radial", where="")
        body += f'<circle cx="{x + 8}" cy="8" r="8" fill="url(#b{index})"/>'
        frames[name] = (x, 0, size, size)
    colors += gradient("bolt", (0, "#ffffff", 1), (.4, "#9fefff", 1), (1, "#1b7bff", 0))
    body += '<path d="M8 17 C13 26 13 34 8 47 C3 34 3 26 8 17z" fill="url(#bolt)"/>'
    frames["bolt"] = (0, 16, 16, 32)
    colors += gradient("gem", (0, "#d7fff0", 1), (.5, "#35d8a8", 1), (1, "#0b6f63", 1))
    body += ('<path d="M32 18 L45 28 L32 46 L19 28z" fill="url(#gem)" stroke="#063b36" stroke-width="1.5"/>'
             '<path d="M32 20 L38 28 L32 43 L26 28z" fill="#fff" opacity=".35"/>')
    frames["gem"] = (16, 16, 32, 32)
    picture("picture/bullets.png", 64, 48, body, colors)
    rows = "".join(f"""
      <key>{name}</key>
      <dict>
        <key>x</key><integer>{x}</integer> <key>y</key><integer>{y}</integer>
        <key>width</key><integer>{w}</integer> <key>height</key><integer>{h}</integer>
      </dict>""" for name, (x, y, w, h) in frames.items())
    (SAMPLES / "picture/bullets.plist").write_text(f"""<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0">
  <dict>
    <key>frames</key>
    <dict>{rows}
    </dict>
  </dict>
</plist>
""")


def widgets():
    def button(name, top, bottom, rim, shine):
        colors = gradient("f", (0, top, 1), (1, bottom, 1)) + gradient("s", (0, "#ffffff", shine), (1, "#ffffff", .02))
        picture(f"ui/{name}.png", 64, 64, f'''
          <rect x="2" y="4" width="60" height="59" rx="14" fill="#000" opacity=".35"/>
          <rect x="2" y="2" width="60" height="58" rx="14" fill="url(#f)" stroke="{rim}" stroke-width="2.5"/>
          <rect x="7" y="6" width="50" height="24" rx="10" fill="url(#s)"/>''', colors)
    button("button", "#39b8ff", "#1257b8", "#a6e4ff", .45)
    button("button_pressed", "#1c6fc0", "#0c3a86", "#62b4e8", .15)
    button("button_disabled", "#7b8796", "#465160", "#aab3c0", .2)

    panel = gradient("p", (0, "#1c3560", .96), (1, "#0a1530", .96))
    picture("ui/panel.png", 64, 64, '''
      <rect x="2" y="2" width="60" height="60" rx="12" fill="url(#p)" stroke="#4fa4e8" stroke-width="2.5"/>
      <rect x="6" y="6" width="52" height="52" rx="8" fill="none" stroke="#9fd6ff" stroke-opacity=".25"/>''', panel)
    picture("ui/row.png", 48, 48, '''
      <rect x="1" y="1" width="46" height="46" rx="8" fill="#ffffff" fill-opacity=".07" stroke="#7fc4ff"
            stroke-opacity=".35"/>''')
    picture("ui/bar.png", 48, 20, '''
      <rect x="1" y="1" width="46" height="18" rx="9" fill="#050b18" fill-opacity=".85" stroke="#6aa8dc"/>''')
    colors = gradient("g", (0, "#fff2a8", 1), (.4, "#ffb52e", 1), (1, "#d8570c", 1))
    picture("ui/bar_full.png", 48, 20, '<rect x="3" y="3" width="42" height="14" rx="7" fill="url(#g)"/>', colors)
    picture("ui/slider.png", 222, 20, '<rect x="1" y="4" width="220" height="12" rx="6" fill="#050b18" '
            'fill-opacity=".85" stroke="#6aa8dc"/>')
    picture("ui/slider_full.png", 222, 20, '<rect x="3" y="6" width="216" height="8" rx="4" fill="url(#g)"/>', colors)
    knob = gradient("k", (0, "#ffffff", 1), (1, "#8fbfe8", 1))
    picture("ui/knob.png", 32, 32, '<circle cx="16" cy="16" r="13" fill="url(#k)" stroke="#0b2447" '
            'stroke-width="2"/>', knob)
    picture("ui/check.png", 40, 40, '<rect x="3" y="3" width="34" height="34" rx="8" fill="#081226" '
            'stroke="#6ab8f0" stroke-width="2.5"/>')
    picture("ui/check_mark.png", 40, 40, '<path d="M10 21 l7 8 l14 -18" fill="none" stroke="#6dff9a" '
            'stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"/>')


def digits():
    """Digits of 20 x 28 from "0" on, drawn as seven strokes."""
    places = [(4, 4, 16, 4), (16, 4, 16, 14), (16, 14, 16, 24), (4, 24, 16, 24), (4, 14, 4, 24), (4, 4, 4, 14),
              (4, 14, 16, 14), (10, 4, 10, 24)]
    strokes = ["012345", "7", "01643", "01623", "5612", "05623", "056234", "012", "0123456", "012356"]
    body = ""
    for digit, used in enumerate(strokes):
        lines = "".join("M{} {}L{} {}".format(*places[int(one)]) for one in used)
        body += (f'<g transform="translate({digit * 20} 0)" fill="none" stroke-linecap="round" stroke-linejoin="round">'
                 f'<path d="{lines}" stroke="#5a2a08" stroke-width="7"/>'
                 f'<path d="{lines}" stroke="#ffd75a" stroke-width="3.6"/></g>')
    picture("ui/digits.png", 200, 28, body)


def spark():
    colors = gradient("s", (0, "#ffffff", 1), (.25, "#ffffff", .7), (1, "#ffffff", 0), kind="radial", where="")
    picture("particle/spark.png", 32, 32, '<circle cx="16" cy="16" r="16" fill="url(#s)"/>', colors)


RATE = 22050


def home():
    """The sky, the platform and the lights of the home screen, and a portrait."""
    dots = random.Random(7)
    stars = "".join(f'<circle cx="{dots.randrange(320)}" cy="{dots.randrange(700)}" r="{dots.choice((.5, .5, .8, 1.2))}" '
                    f'fill="#fff" opacity="{dots.uniform(.3, .9):.2f}"/>' for _ in range(160))
    picture("normalscene/majorcity/sky.png", 320, 700,
            '<rect width="320" height="700" fill="url(#night)"/><ellipse cx="230" cy="210" rx="210" ry="150" '
            'fill="url(#blue)"/><ellipse cx="60" cy="470" rx="190" ry="150" fill="url(#rose)"/>' + stars +
            '<circle cx="262" cy="150" r="38" fill="url(#planet)"/>',
            gradient("night", (0, "#0a1030", 1), (.6, "#131c4a", 1), (1, "#0b1230", 1)) +
            gradient("blue", (0, "#2b62c8", .55), (1, "#2b62c8", 0), kind="radial", where="") +
            gradient("rose", (0, "#8a3fb0", .45), (1, "#8a3fb0", 0), kind="radial", where="") +
            gradient("planet", (0, "#ffd9a0", 1), (.6, "#c9743a", 1), (1, "#3a1a30", 1), kind="radial",
                     where='cx=".35" cy=".3" r=".8"'))
    rings = "".join(f'<ellipse cx="160" cy="70" rx="{rx}" ry="{rx * .4}" fill="none" stroke="{color}" '
                    f'stroke-width="{width}" opacity="{alpha}"/>'
                    for rx, color, width, alpha in ((150, "#3fb4ff", 3, .9), (126, "#9fe0ff", 1.5, .7), (84, "#3fb4ff", 2, .8)))
    picture("normalscene/majorcity/platform.png", 320, 140,
            '<ellipse cx="160" cy="70" rx="150" ry="60" fill="url(#floor)"/>' + rings,
            gradient("floor", (0, "#4fc3ff", .55), (.7, "#17407c", .55), (1, "#0d2450", .8), kind="radial", where=""))
    glow = gradient("glow", (0, "#fff", .95), (.3, "#ffe08a", .5), (1, "#ffb020", 0), kind="radial", where="")
    picture("uieffect/major_city/shine.png", 96, 96, '<circle cx="48" cy="48" r="48" fill="url(#glow)"/>', glow)
    picture("uieffect/liuxing/streak.png", 96, 8, '<rect width="96" height="8" rx="4" fill="url(#tail)"/>',
            gradient("tail", (0, "#fff", 1), (.2, "#9fe0ff", .8), (1, "#3fb4ff", 0), where='x1="0" x2="1"'))
    for name, color in (("fulinew/icon_fuli1", "#c07cff"), ("fulinew/icon_fuli2", "#ff7a4a"),
                        ("majorcity/festival_activity", "#ff4f7a")):
        picture(f"normalscene/{name}.png", 64, 64,
                '<rect x="2" y="2" width="60" height="60" rx="12" fill="url(#tile)" stroke="#ffe9b0" stroke-width="2"/>',
                gradient("tile", (0, color, 1), (1, "#401030", 1)))
    for number, color in ((1, "#ffd75a"), (2, "#3a4664")):
        picture(f"common/checkpoint_settlement_star{number}_45.png", 45, 45,
                f'<path d="M22.5 2 L28.6 15.6 L43 17.2 L32.3 27 L35.2 41.4 L22.5 34 L9.8 41.4 L12.7 27 L2 17.2 L16.4 15.6z" '
                f'fill="{color}" stroke="#0b2447" stroke-width="2"/>')
    # The two figures that a new player chooses from.
    long_hair = '<path d="M22 78 C20 10 76 10 74 78 C66 84 30 84 22 78z" fill="#7a3420"/>'
    for number, behind, hair, suit in (0, "", "#3a2440", "#2d66ad"), (5, long_hair, "#7a3420", "#a83a6c"):
        for folder in ("noframe/",) if number == 0 else ("", "noframe/"):
            picture(f"normalscene/soul/{folder}{number}.png", 96, 96,
                    f'<rect width="96" height="96" rx="12" fill="url(#wall)"/>{behind}<path d="M12 96 C14 70 34 64 48 64 C62 64 '
                    f'82 70 84 96z" fill="{suit}"/><path d="M40 60 h16 v12 l-8 8 l-8 -8z" fill="#e8b48a"/><ellipse cx="48" cy="42" '
                    'rx="19" ry="23" fill="#ffd2a8"/><path d="M27 44 C24 14 72 14 69 44 C64 34 56 30 44 31 C36 32 30 36 27 44z" '
                    f'fill="{hair}"/><circle cx="41" cy="44" r="2.5"/><circle cx="55" cy="44" r="2.5"/><path d="M42 54 q6 5 12 0" '
                    'fill="none" stroke="#a0522d" stroke-width="2"/>',
                    gradient("wall", (0, "#5fd3ff", 1), (1, "#123a78", 1)))


def save(name, samples):
    path = SAMPLES / "audio" / name
    path.parent.mkdir(parents=True, exist_ok=True)
    with wave.open(str(path), "wb") as out:
        out.setparams((1, 2, RATE, 0, "NONE", ""))
        out.writeframes(array.array("h", (int(max(-1, min(1, s)) * 32000) for s in samples)).tobytes())
    return path


def effects():
    save("tap.wav", [math.sin(2 * math.pi * (900 + 1400 * t) * t) * math.exp(-t * 38) * .6
                     for t in (i / RATE for i in range(RATE // 9))])
    noise, low, samples = random.Random(7), 0.0, []
    for i in range(RATE * 7 // 10):
        t = i / RATE
        low += (noise.uniform(-1, 1) - low) * (.5 * math.exp(-t * 6) + .03)
        samples.append((low * 1.5 + .5 * math.sin(2 * math.pi * 70 * math.exp(-t * 3) * t)) * math.exp(-t * 5.5))
    save("explosion.wav", samples)


def music():
    """Eight bars that loop: bass, a running arpeggio with its echo, a slow pad and a light beat."""
    beat, bars = .25, 8
    total = int(RATE * beat * 8 * bars)
    sound = [0.0] * total
    chords = [(57, 60, 64), (53, 57, 60), (48, 55, 64), (55, 59, 62)]

    def note(start, key, length, loudness, shape, fade):
        step = 440 * 2 ** ((key - 69) / 12) / RATE
        for i in range(int(length * RATE)):
            envelope = min(1, i / 150) * math.exp(-fade * i / RATE) * min(1, (length * RATE - i) / 300)
            sound[(int(start * RATE) + i) % total] += shape(step * i % 1) * envelope * loudness

    def triangle(p): return 4 * abs(p - .5) - 1
    def soft(p): return math.sin(2 * math.pi * p) + .3 * math.sin(4 * math.pi * p)
    noise = random.Random(3)
    for bar in range(bars):
        chord, at = chords[bar // 2], bar * 8 * beat
        for key in chord:
            note(at, key, 8 * beat, .055, soft, .2)
        for i in range(8):
            note(at + i * beat, chord[0] - 24 + 12 * (i % 4 == 3), beat, .26, triangle, 5)
            for half in range(2):
                key = (chord + (chord[0] + 12,))[(i * 2 + half + bar) % 4] + 12
                when = at + (i + half / 2) * beat
                note(when, key, .3, .11, triangle, 9)
                note(when + .375, key, .3, .045, triangle, 9)
            note(at + i * beat, 60, .05, .07 if i % 2 else .03, lambda p: noise.uniform(-1, 1), 60)
    path = save("music.wav", sound)
    subprocess.run(["lame", "--quiet", "-m", "m", "--abr", "40", path, path.with_suffix(".mp3")], check=True)
    path.unlink()


if __name__ == "__main__":
    hero()
    enemy("picture/enemy.png", "#ff9a5a", "#c9342f", "#5a1030", "#ffe14a")
    enemy("picture/enemy_heavy.png", "#d79bff", "#7b3fd0", "#2a1460", "#6dffda")
    bullets()
    widgets()
    digits()
    spark()
    home()
    effects()
    music()
