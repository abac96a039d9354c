#!/usr/bin/env python3
"""Draws the pictures of what planes, mysteries and commanders wear.

Change something below, run this, commit the result. Needs Debian's librsvg2-bin and optipng.
"""
from make_base_samples import figure
from make_campaign_samples import BLUE, GOLD, GREEN, RED, VIOLET
from make_social_samples import SILVER, plate, text

COIN = "M8 50 A42 42 0 1 1 92 50 A42 42 0 1 1 8 50z"
GEM = "M28 14 H72 L94 40 L50 92 L6 40z"
PIECES = ("M42 6 H58 V56 H74 V94 H26 V56 H42z",
          "M26 20 H40 V60 H60 V20 H74 V60 H84 V90 H16 V60 H26z",
          "M30 10 H70 L92 50 L70 90 H30 L8 50z",
          "M50 6 L88 18 V52 C88 74 68 88 50 95 C32 88 12 74 12 52 V18z",
          "M8 80 L70 14 H92 L74 80z",
          "M14 20 A50 50 0 0 0 44 70 L34 94 H66 L58 74 A50 50 0 0 0 86 66z")

if __name__ == "__main__":
    for item, colors, outline in ((1, GOLD, COIN), (3, BLUE, GEM), (12, SILVER, COIN), (33, VIOLET, COIN),
                                  (216, RED, GEM), (5700, GREEN, GEM)):
        figure(f"dailyicon/{item}.png", 48, colors, outline)
    for slot, outline in enumerate(PIECES, 1):
        figure(f"normalscene/planeequiprefine/image_equip_{slot}.png", 150, SILVER, outline)
        figure(f"itemicon/{8000 + 100 * slot}.png", 80, SILVER, outline)
    for name in ("bag", "composed", "equipcomposed"):
        plate(f"normalscene/cmomander/bottom_button_{name}.png", 150, 52, BLUE)
        plate(f"normalscene/cmomander/bottom_button_{name}_click.png", 150, 52, GOLD)
    for position in range(1, 9):
        plate(f"normalscene/cmomander/{position}.png", 32, 32, BLUE, text(16, 23, 18, str(position)))
