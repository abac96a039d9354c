#!/usr/bin/env python3
"""Draws the effects' sample pictures anew and writes their tables. Change something below, run this, commit the result."""
from make_samples import SAMPLES, gradient, picture


def pictures():
    soft = gradient("s", (0, "#fff", 1), (.25, "#fff", .75), (.6, "#fff", .2), (1, "#fff", 0), kind="radial", where="")
    picture("effect/glow.png", 64, 64, '<circle cx="32" cy="32" r="32" fill="url(#s)"/>', soft)
    ring = gradient("r", (.62, "#7fe0ff", 0), (.84, "#7fe0ff", .9), (.9, "#fff", 1), (1, "#7fe0ff", 0), kind="radial", where="")
    picture("effect/ring.png", 128, 128, '<circle cx="64" cy="64" r="64" fill="url(#r)"/>', ring)
    beam = gradient("b", (0, "#3af", 0), (.3, "#3af", .7), (.5, "#fff", 1), (.7, "#3af", .7), (1, "#3af", 0), where='x1="0" y1="0" x2="1" y2="0"')
    picture("effect/ray.png", 48, 64, '<rect width="48" height="64" fill="url(#b)"/>'
            '<path d="M14 0 C34 20 14 44 34 64 M34 0 C14 20 34 44 14 64" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="2"/>', beam)
    picture("effect/trail.png", 32, 32, '<rect width="32" height="32" fill="url(#b)"/>', beam)
    gold = gradient("g", (0, "#fffbd0", 1), (1, "#ff9a1a", 1))
    picture("effect/star.png", 64, 64, '<path d="M32 3 L40 24 L61 24 L44 37 L51 59 L32 46 L13 59 L20 37 L3 24 L24 24 Z" '
            'fill="url(#g)" stroke="#7a3200" stroke-width="2"/>', gold)
    picture("effect/link.png", 10, 20, '<rect x="1.5" y="1" width="7" height="15" rx="3.5" fill="#fff"/>')
    sea = gradient("w", (0, "#2d7fd0", 1), (1, "#0b2c66", 1))
    tiles = "".join(f'<rect x="{x}" y="{y}" width="20" height="20" fill="#fff" opacity=".25"/>'
                    for y in range(0, 160, 20) for x in range(y % 40, 240, 40))
    picture("effect/water.png", 240, 160, f'<rect width="240" height="160" fill="url(#w)"/>{tiles}', sea)
    faces = gradient("f", (0, "#d8fbff", 1), (1, "#1c6fe0", 1), where='x1="0" y1="0" x2="1" y2="1"')
    picture("effect/crystal.png", 64, 64, '<rect width="64" height="64" fill="url(#f)"/>'
            '<path d="M0 0 L64 64 M0 64 L64 0" stroke="#fff" stroke-opacity=".5" stroke-width="3"/>', faces)
    tail = gradient("t", (0, "#3af", 0), (.35, "#3cf", .6), (.5, "#fff", 1), (.65, "#3cf", .6), (1, "#3af", 0))
    picture("effect/tail.png", 32, 64, '<rect width="32" height="64" fill="url(#t)"/>', tail)
    # The bolt's core is an eighth of the picture, the rest is its glow.
    bolt = gradient("c", (0, "#fff", .95), (.1, "#cfeaff", .8), (.2, "#6fb4ff", .25), (.5, "#3a6cff", .07), (1, "#2040ff", 0), kind="radial", where="")
    picture("lightingSeg.png", 64, 64, '<circle cx="32" cy="32" r="32" fill="url(#c)"/>', bolt)
    spot = gradient("p", (0, "#fff", 1), (.55, "#fff", .8), (1, "#fff", 0), kind="radial", where="")
    for name, tip in (("1", 32), ("2", 22)):
        picture(f"image/splashSpot{name}.png", 64, 64, f'<ellipse cx="32" cy="32" rx="32" ry="{tip}" transform="rotate(45 32 32)" fill="url(#p)"/>', spot)


def table(name, notes, columns, rows):
    lines = [notes, "\t".join(columns), "\t".join("text" for _ in columns), *("\t".join(map(str, row)) for row in rows)]
    (SAMPLES / "data" / name).write_bytes("".join(line + "\r\n" for line in lines).encode("utf-16-le"))


def values(**named):
    return "|".join(f"{name};{value}" for name, value in named.items())


def step(seconds, **channels):
    """One step of an action sprite: (from, to) for whatever changes."""
    cells = [("seconds", seconds), ("anchorX", .5), ("anchorY", .5), ("picture", 0)]
    for name in ("opacity", "lighting", "scaleX", "scaleY", "rotation", "moveX", "moveY"):
        start, end = channels.get(name, (0, 0))
        cells += [(name, int(name in channels)), ("from", start), ("to", end)]
    return "|".join(f"{name};{value}" for name, value in cells)


def item(number, kind, path, name="", x=0, y=0, scale=1, z=0, light=0, speed=0, additive=0):
    return f"{number};{name or path.split('/')[-1] or 'group'};{kind};{path};{z};{x};{y};{scale};{scale};0;0;{light};{speed};{additive}"


STREAK, RIPPLE, LASER, BLINK, SPARKS, OUTLINE, PULSE, SHINE, FLOW = range(1, 10)


def tables():
    table("effconf.tbl", "Parameters of effects", ("ID", "Name", "ConfItemList"), [
        (STREAK, "streak", values(fade=.8, least=2, width=40, red=120, green=220, blue=255)),
        (RIPPLE, "ripple", values(depth=350, step=8, radius=24, interval=.5, x=30, y=30, width=180, height=100)),
        (LASER, "laser", values(lighting=1, speed=1, seconds=.4, a=.7, b=1.4)),
        (BLINK, "blink", step(.5, opacity=(0, 255), scaleX=(.4, 1.6), scaleY=(.4, 1.6), lighting=(1, 2)) + "|" +
         step(.7, opacity=(255, 0), scaleX=(1.6, .8), scaleY=(1.6, .8), rotation=(0, 180), lighting=(2, 1))),
        (SPARKS, "sparks", values(width=160, height=60, rate=30, alive=40, small=.3, large=.8, anchorX=.5, anchorY=.5, facing=0,
                                  turnFrom=0, turnTo=180, angleFrom=60, angleTo=120, spread=10, speed=160, launches=30, flying=40, loop=0)),
        (OUTLINE, "outline", values(red=.2, green=.9, blue=1, radius=.03, threshold=1.75)),
        (PULSE, "pulse", values(anchorX=.5, anchorY=.5, grow=.3, fadeIn=.3, shrink=.3, fadeOut=.3, large=1.3, small=.8, hold=.2, rest=.1)),
        (SHINE, "shine", values(opacity=1, seconds=.5, a=.6, b=1.8)),
        (FLOW, "flow", values(speed=.5)),
    ])
    columns = ("EffIndex", "PlayTime", "EffItemList", "EffActionNameList", "EffActionList", "EffTypeConfList", "EffConfList",
               "KeyActionEffConfList", "ContainerEffConfID")

    def container(name, *items, time=0, names="", lists="", types="", own="", actions=""):
        return name, time, "|".join(items), names, lists, types, own, actions, 0

    table("effcontainer.tbl", "Effects made of several items", columns, [
        container("particles", item(1, 0, "particle/exhaust")),
        container("armature", item(1, 1, "effect/blast")),
        container("image", item(1, 2, "effect/star")),
        container("streak", item(1, 3, "effect/trail", additive=1), own=f"1;{STREAK}"),
        container("ripple", item(1, 4, "effect/water"), own=f"1;{RIPPLE}"),
        container("blast", item(1, 5, "effect/blast", additive=1)),
        container("group", item(1, 7, ""), item(2, 2, "effect/star"), names="in", lists="1,7,0;2,0,0"),
        container("outline", item(1, 8, "picture/hero"), types=f"1;0,{OUTLINE},-1"),
        container("pulse", item(1, 8, "effect/star"), types=f"1;1,{PULSE},0"),
        container("shine", item(1, 8, "picture/hero"), types=f"1;2,{SHINE},1"),
        container("flow", item(1, 8, "effect/ray", scale=3), types=f"1;3,{FLOW},1"),
        container("laser", item(1, 9, "effect/ray", name="laser", additive=1), own=f"1;{LASER}"),
        container("action", item(1, 10, "effect/star"), actions=f"1;{BLINK}"),
        container("sparks", item(1, 11, "effect/glow", additive=1), own=f"1;{SPARKS}", actions=f"1;{BLINK}"),
        container("crystal", item(1, 12, "effect/crystal")),
        container("spine", item(1, 14, "effect/bird")),
        container("arrival", item(1, 2, "effect/star"), item(2, 5, "effect/blast", additive=1), item(3, 0, "particle/explosion"),
                  time=2500, names="slow|together", lists="1,0,0;2,0,500;3,0,1000|1,0,0;2,0,0;3,0,0"),
        container("battle", item(1, 1, "effect/blast"), item(2, 2, "effect/star"), item(3, 0, "particle/exhaust")),
        container("missing", item(1, 0, "effect/nothing"), item(2, 13, "effect/nothing"), item(3, 14, "effect/nothing"),
                  item(4, 12, "effect/nothing"), time=1000),
        # What enemies drop.
        *(container(f"tx_buff_{name}", item(1, 2, "effect/glow", scale=1.6, additive=1), item(2, 2, f"battlescene/ui/pickup_{name}"))
          for name in ("zq", "bz", "jn", "hf", "fhd")),
        container("tx_xihun_1_1", item(1, 2, "effect/glow", scale=.6, additive=1)),
    ])
    table("effnode.tbl", "Effects by number", ("ID", "ClassType", "ResPath", "ActionParam", "Desc"), [
        (1, 1, "particle/explosion.plist", "600;0", "particles"),
        (2, 2, "effect/blast.xml", "start;0", "armature"),
        (3, 3, "arrival", "1;0", "container"),
        (4, 4, "effect/blast.xml", "", "start and loop"),
        (5, 5, "effect/trail.png", "60;0", "shield"),
        (6, 6, "effect/blast.ExportJson", "loop;1", "armature at full speed"),
        (7, 3, "laser", "", "beam"),
        (403, 2, "effect/blast.xml", "start;0", "scorch"),
        (620, 2, "effect/beam.xml", "start;0", "beam from an edge"),
        *((id, 2, "effect/blast.xml", "start;0", "part of a composite explosion")
          for id in (615, 616, 621, 622, 625, 626, 629, 630, 631, 633, *range(652, 660))),
    ])


if __name__ == "__main__":
    pictures()
    tables()
