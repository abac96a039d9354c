#!/usr/bin/env python3
"""Writes the tables of a small battle and draws its ground. Its maps in battlescene/Maps/ are written by hand.

Change something below, run this, commit the result. The pictures need Debian's librsvg2-bin and optipng; the
tables are written first, without them.
"""
import random
import re
from pathlib import Path

from make_effect_samples import table
from make_samples import gradient, picture

TABLES = Path(__file__).parent.parent / "src" / "tables"


def columns(name):
    """The columns of a table as the game reads it, each with what an empty cell holds."""
    sizes = {match[1]: match[2].count(",") + 1
             for match in re.finditer(r"struct (\w+) \{[^}]*FIELDS\(([^)]*)\)", (TABLES / "records.h").read_text())}
    for header in TABLES.glob("*_tables.h"):
        found = re.search(r"struct %s :.*?\n\};" % name, header.read_text(), re.S)
        if found:
            break
    for kind, column, note in re.findall(r"COLUMN\((.+), (\w+)\);|NOTE\((\w+)\);", found[0]):
        number = re.match(r"u?int|double", kind)
        yield column or note, "0" if number else ";".join("0" * sizes[kind]) if kind in sizes else ""


def write(file, name, notes, *rows):
    empty = dict(columns(name))
    for row in rows:
        assert row.keys() <= empty.keys(), row.keys() - empty.keys()
    table(file, notes, empty, [(empty | row).values() for row in rows])


def monster(number, name, script, model, life, attack=3000, kind=1, skills=(), size=1, pause=1500, group=""):
    def each(cell):
        return "|".join(cell for _ in skills)
    return dict(MonsterID=number, MonsterName=name, MonsterType=kind, AISolution=script, Model=model, ModelSize=size,
                Attribute=f"1;{life}|3;{attack}", CollisionParam=attack, Classname=group, IsAir=1,
                MonsterSkill="|".join(f"{skill};1" for skill in skills), SkillBind=each("0"), Weight=each("10000"),
                UseMode=1, Frequency=pause)


def skill(number, name, pattern, bullet, pause):
    return dict(SkillID=number, SkillName=name, SkillLv="1;99", ColdDown=pause, SkillType=1, SkillPlan=3, BulletPlan=pattern,
                BulletID=bullet, Position="-1", TargetType=1, FireType=1, FormulaPara1Pecent="100;0;1")


def bullet(number, model, size, life=10):
    return dict(BulletID=number, Model=model, ModelSize=size, MonsterHP=life, InheritPercent=1, BoxSize="16;16")


def tables():
    write("battlemonster.tbl", "CTblBattleMonster", "Monsters",
          monster(1, "Scout", 10003, "picture/enemy.png", 12000, skills=[201]),
          monster(2, "Raider", 10020, "picture/enemy.png", 25000, skills=[202, 201]),
          monster(3, "Turret", 10100, "picture/enemy_heavy.png", 60000, kind=3, skills=[203, 205]),
          monster(4, "Mother ship", 30032, "sample_monster", 1500000, kind=5, skills=[205], size=2, group="boss"),
          monster(5, "Drifter", 10035, "picture/enemy.png", 4000),
          monster(6, "Star eater", 30033, "sample_monster", 100000000, kind=5, size=2, group="boss",
                  skills=[207, 208, 209, 207, 208, 209, 207, 208, 205]),
          monster(7, "The Gate", 30032, "sample_monster", 500000, kind=5, skills=[206], size=2, group="corpsboss"))
    write("battleskill.tbl", "CTblBattleSkill", "Skills",
          *(skill(100 + i, "Shot", 40086, 1, 160) for i in range(4)),
          skill(110, "Rings", 40156, 1, 6000), skill(111, "Storm", 40159, 1, 1000),  # of a mount, of a mystery
          *(skill(40030 + i, "Bombs", 40086, 1, 0) for i in range(25)),  # of the endless expedition
          dict(SkillID=127, SkillName="Leaving", SkillLv="1;99"),
          skill(201, "Aimed shots", 153, 2, 2500), skill(202, "Ring", 10100, 2, 3000),
          skill(203, "Fan", 20010, 3, 2500), skill(204, "Two sweeps", 103, 4, 1500),
          skill(205, "Aimed burst", 20, 4, 1500), skill(206, "Walls on both sides", 424, 2, 1500),
          skill(207, "Whirl", 141, 2, 1500), skill(208, "Whirl back", 142, 3, 1500), skill(209, "Stream", 302, 4, 1500),
          skill(405, "The end", 301, 5, 1500))
    write("battlelevelmonster.tbl", "CTblBattleLevelMonster", "How far the endless bosses rise",
          *(dict(ID=1, Level=level) for level in range(1, 101)))
    write("battleblt.tbl", "CTblBattleBlt", "Bullets",
          bullet(1, "effect/ray.png", .6), bullet(2, "effect/glow.png", .5), bullet(3, "effect/star.png", .4),
          bullet(4, "effect/star.png", .4) | dict(CanBeAttack=1, Comment="can't be shot down"),
          bullet(5, "effect/glow.png", 4) | dict(CanBeAttack=1, Comment="nor got past"))


def ground():
    random.seed(1)
    night = gradient("n", (0, "#0a1026", 1), (.5, "#141c40", 1), (1, "#0a1026", 1))
    dots = "".join(f'<circle cx="{random.randrange(640)}" cy="{random.randrange(568)}" r="{random.choice((.8, 1.2, 2))}"/>'
                   for _ in range(90))
    picture("battlescene/Maps/Textures/night.png", 640, 568,
            f'<rect width="640" height="568" fill="url(#n)"/><g fill="#cfe0ff">{dots}</g>', night)
    dark = gradient("d", (0, "#000", .45), (.6, "#000", .3), (1, "#000", 0), kind="radial", where="")
    picture("battlescene/shadow/default_shadow.png", 96, 96, '<circle cx="48" cy="48" r="48" fill="url(#d)"/>', dark)
    rock = gradient("r", (0, "#7d8fb8", 1), (1, "#27304e", 1))
    picture("battlescene/Maps/Textures/rock.png", 160, 130,
            '<path d="M18 60 L52 14 L104 8 L148 46 L140 96 L92 122 L40 112z" fill="url(#r)" stroke="#11172b" stroke-width="3"/>'
            '<path d="M52 14 L70 58 L40 112 M70 58 L148 46 M70 58 L92 122" fill="none" stroke="#fff" stroke-opacity=".2" '
            'stroke-width="3"/>', rock)


def display():
    """The head-up display: skill buttons, the light of a hit, the signs of a countdown."""
    folder = "battlescene/ui/"
    ring = gradient("r", (0, "#1b3a66", .85), (1, "#0a1630", .85))
    picture(folder + "skill_ring.png", 120, 120, '<circle cx="60" cy="60" r="56" fill="url(#r)" stroke="#7fc4ff" stroke-width="4"/>',
            ring)
    glow = gradient("f", (0, "#fff3b0", 1), (.6, "#ffb52e", .95), (1, "#ff6a1a", .9), kind="radial", where="")
    picture(folder + "skill_full.png", 112, 112, '<circle cx="56" cy="56" r="50" fill="url(#f)"/>'
            '<path d="M62 18 L36 62 H54 L48 94 L78 48 H59z" fill="#fff" stroke="#a63c00" stroke-width="2"/>', glow)
    picture(folder + "skill_icon.png", 80, 80, '<g fill="none" stroke="#9fe0ff" stroke-width="6"><circle cx="40" cy="40" r="20"/>'
            '<path d="M40 4 V24 M40 56 V76 M4 40 H24 M56 40 H76"/></g>')
    picture(folder + "skill_bomb.png", 80, 80, '<circle cx="38" cy="46" r="24" fill="#33425f" stroke="#9fe0ff" stroke-width="4"/>'
            '<path d="M54 28 Q62 12 72 18" fill="none" stroke="#ffc14d" stroke-width="5"/>')
    picture(folder + "Skill_Cd_Shadow.png", 156, 156, '<circle cx="78" cy="78" r="74"/>')
    hit = gradient("h", (.55, "#ff2010", 0), (1, "#ff2010", .75), kind="radial", where='r="0.72"')
    picture(folder + "heroHit.png", 160, 284, '<rect width="160" height="284" fill="url(#h)"/>', hit)
    random.seed(2)
    streak = gradient("s", (0, "#cfe8ff", 0), (1, "#cfe8ff", .8))
    lines = "".join(f'<rect x="{random.randrange(160)}" y="{random.randrange(220)}" width="1" height="{random.randrange(20, 64)}"/>'
                    for _ in range(24))
    picture(folder + "speedline.png", 160, 284, f'<g fill="url(#s)">{lines}</g>', streak)
    text = gradient("t", (0, "#fffbe0", 1), (1, "#ffae2b", 1))
    for name, sign, width in (("1", "1", 140), ("2", "2", 140), ("3", "3", 140), ("fight", "FIGHT!", 420), ("auto", "AUTO", 130)):
        size = 40 if name == "auto" else 110
        picture(f"{folder}arena_text_{name}.png", width, size + 30, f'''
          <text x="50%" y="{size}" text-anchor="middle" font-family="DejaVu Sans" font-weight="bold" font-size="{size}"
                fill="url(#t)" stroke="#5a2400" stroke-width="3">{sign}</text>''', text)
    edge = gradient("e", (0, "#0b1530", 1), (1, "#1d3561", 1))
    # Below the upper ones lies the bar, which they leave free.
    for name, height, free in (("normalscene/common/common_top_bg.png", 120, 20), ("GUI/top_extra_large.png", 300, 20),
                               ("GUI/bottom_extra_large.png", 140, 0), ("GUI/bottom_extra_large_x.png", 300, 0),
                               ("GUI/bottom_extra_large_x2.png", 300, 0)):
        picture(name, 640, height + free, f'<rect width="640" height="{height}" fill="url(#e)"/>', edge)


PICKUPS = {"zq": ("#ff9a3c", "Weapon", '<path d="M28 10 L44 30 H35 V46 H21 V30 H12z"/>'),
           "bz": ("#ff4a5a", "Rage", '<path d="M28 8 C34 18 44 22 42 34 C41 44 34 48 28 48 C20 48 14 42 14 34 C14 28 18 26 20 20 C24 22 26 16 28 8z"/>'),
           "jn": ("#3fb4ff", "Energy", '<path d="M32 8 L14 31 H26 L22 48 L42 24 H30z"/>'),
           "hf": ("#4ade70", "Life", '<path d="M22 12 H34 V22 H44 V34 H34 V44 H22 V34 H12 V22 H22z"/>'),
           "fhd": ("#b48cff", "Shield", '<path d="M28 9 L43 15 V27 C43 38 36 44 28 48 C20 44 13 38 13 27 V15z"/>')}


def pickups():
    """What enemies drop, and the picture that explains it to a new player."""
    def ball(color, sign):
        return f'<circle cx="28" cy="28" r="25" fill="{color}" stroke="#fff" stroke-width="3"/><g fill="#fff">{sign}</g>'
    for name, (color, _, sign) in PICKUPS.items():
        picture(f"battlescene/ui/pickup_{name}.png", 56, 56, ball(color, sign))
    row = "".join(f'<g transform="translate({24 + 96 * i} 26)">{ball(color, sign)}<text x="28" y="84">{text}</text></g>'
                  for i, (color, text, sign) in enumerate(PICKUPS.values()))
    picture("guide/guide_introduce.png", 488, 130, f'''
      <rect x="2" y="2" width="484" height="126" rx="14" fill="#0a1630" stroke="#4fa4e8" stroke-width="2.5"/>
      <g font-family="DejaVu Sans" font-size="18" text-anchor="middle" fill="#fff">{row}</g>''')


if __name__ == "__main__":
    tables()
    pickups()
    ground()
    display()
