#!/usr/bin/env python3
"""Draws an icon for each item of samples/tables/ that has none, by a word of its name. Needs Debian's librsvg2-bin and optipng."""
import re

from make_samples import SAMPLES, gradient, picture

SHAPES = {
    "coin": '<circle cx="40" cy="40" r="26"/><circle cx="40" cy="40" r="17" fill="none"/><path d="M35 35h10v10h-10z"/>',
    "gem": '<path d="M24 18h32l13 17-29 31-29-31z"/><path d="M11 35h58M32 18l-5 17 13 31 13-31-5-17" fill="none"/>',
    "box": '<path d="M13 28l27-13 27 13v27l-27 13-27-13z"/><path d="M13 28l27 13 27-13M40 41v27" fill="none"/>',
    "ingot": '<path d="M24 26h34l12 28h-60z"/><path d="M21 35h40" fill="none"/>',
    "flask": '<path d="M33 12h14v20l16 28q2 8-6 8h-34q-8 0-6-8l16-28z"/><path d="M24 48h32" fill="none"/>',
    "paper": '<path d="M19 12h32l11 11v45h-43z"/><path d="M27 32h26M27 43h26M27 54h18" fill="none"/>',
    "key": '<path d="M34 36h35v16h-7v-8h-6v8h-7v-8h-15z"/><circle cx="25" cy="40" r="14"/><circle cx="25" cy="40" r="5"/>',
    "chip": '<path d="M30 12v56M40 12v56M50 12v56M12 30h56M12 40h56M12 50h56" stroke="#dce8f4"/><path d="M20 20h40v40h-40z"/>',
    "nut": '<path d="M26 16h28l14 24-14 24h-28l-14-24z"/><circle cx="40" cy="40" r="11" fill="#14203c"/>',
    "wing": '<path d="M40 9l7 27 23 20v7l-24-7-6 14-6-14-24 7v-7l23-20z"/>',
    "star": '<path d="M40 10l9 20 22 2-17 15 5 22-19-12-19 12 5-22-17-15 22-2z"/>',
}
# The first that fits counts.
WORDS = [("chest|box|crate|pack", "box"), ("key", "key"), ("gold|coin|honour", "coin"), ("screw", "nut"),
         ("diamond|stone|crystal|ruby|jade|gem", "gem"), ("iron|copper|alloy|plate", "ingot"),
         ("flask|drink|oil|essence|exp", "flask"), ("card|book|blueprint|ticket|paper", "paper"),
         ("circuit|module|core", "chip"), ("piece|pod|wing|swift|gull|owl|heron|eagle", "wing"), ("", "star")]
TINTS = {"gold": "#ffc832", "purple": "#b070ff", "diamond": "#58d0ff", "red|ruby|fire": "#ff5a4a", "jade|circuit": "#48d880",
         "copper": "#e88a48", "iron|screw|alloy|silver": "#a8bcd0", "blue": "#4890ff"}
OTHER_TINTS = ["#58d0ff", "#ffa040", "#b070ff", "#48d880", "#ff70a8"]


def names_by_icon():
    names = {}
    for path in sorted((SAMPLES / "tables").glob("*.txt"), key=lambda path: (path.stem != "common", path)):
        for section in re.findall(r"(?ms)^\[item\]\n(.*?)(?=^\[|\Z)", path.read_text()):
            head, *rows = [re.split("  +", line.strip()) for line in section.splitlines() if line and line[0] != "#"]
            for row in (dict(zip(head, cells)) for cells in rows):
                if row.get("Icon", "").isdigit():
                    names.setdefault(int(row["Icon"]), row.get("Name", "").lower())
    return names


if __name__ == "__main__":
    for icon, name in names_by_icon().items():
        if (SAMPLES / f"itemicon/{icon}.png").exists():
            continue
        shape = next(shape for words, shape in WORDS if re.search(words, name))
        tint = next((tint for words, tint in TINTS.items() if re.search(words, name)), OTHER_TINTS[icon % 5])
        picture(f"itemicon/{icon}.png", 80, 80,
                f'<g fill="url(#f)" stroke="#101a30" stroke-width="2.5" stroke-linejoin="round">{SHAPES[shape]}</g>',
                gradient("f", (0, "#ffffff", 1), (.5, tint, 1), (1, tint, .75)))
