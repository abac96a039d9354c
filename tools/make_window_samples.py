#!/usr/bin/env python3
"""Draws the digits, captions and small pictures that single windows ask for.

Run the other make_*samples.py first: some are copies of theirs. Needs Debian's librsvg2-bin and optipng.
"""
import shutil

from make_campaign_samples import BLUE, GOLD, GREEN, GREY, RED, VIOLET, badge, chest, shade, sky, word
from make_mode_samples import plate
from make_samples import SAMPLES, picture

WHITE = ("#ffffff", "#cfe0ff")


def digits(name, width, height, colors, signs="0123456789"):
    size = min(height * .8, width * 1.3)
    cells = "".join(f'<text x="{(i + .5) * width}" y="{height / 2 + size * .36}">{sign}</text>' for i, sign in enumerate(signs))
    picture(name, width * len(signs), height, f'<g text-anchor="middle" font-family="DejaVu Sans" font-weight="bold" '
                                              f'font-size="{size}" fill="url(#c)">{cells}</g>', shade(colors))


def copy(source, *names):
    for name in names:
        (SAMPLES / name).parent.mkdir(parents=True, exist_ok=True)
        shutil.copy(SAMPLES / source, SAMPLES / name)


def numbers():
    digits("font/text_guankashuzi.png", 46, 51, WHITE)
    digits("font/text_guankaweijihuo.png", 20, 23, WHITE)
    digits("font/hell_checkpoint_num.png", 45, 46, GOLD)
    digits("font/common_grade_number.png", 13, 19, WHITE)
    # The game writes ":" for the sign after a number.
    digits("font/percent.png", 24, 32, GOLD, "./0123456789%")
    digits("font/times.png", 24, 32, GOLD, "./0123456789×")


def captions():
    for day in range(1, 8):
        for ending, colors in ("", GOLD), ("_uncheck", GREY):
            word(f"normalscene/sign/sign_text_{day}{ending}.png", 90, 28, f"Day {day}", colors)
        word(f"normalscene/welfare/welfare_tab_{day}day.png", 60, 20, f"Day {day}", WHITE)
    for name, text, colors in (
            ("normalscene/sign/major_sign_text_weidacheng", "Not yet", GREY), ("normalscene/sign/major_sign_text_yilingqu", "Claimed", GREEN),
            ("GUI/chaifen", "Split", WHITE), ("GUI/chenghaoActive", "Activate", WHITE), ("GUI/mine_text_lucky_item", "Lucky", GOLD),
            ("GUI/shengxing", "Star up", WHITE), ("common/crit_2", "Twice!", GOLD),
            ("normalscene/guazai/text_dan", "Missile", BLUE), ("normalscene/guazai/text_fu", "Escort", BLUE),
            ("normalscene/guazai/text_liao", "Pod", BLUE), ("normalscene/guazai/text_tou", "Bomb", BLUE),
            ("normalscene/yuanli/masterEquip", "Wear", GREEN), ("normalscene/yuanli/masterUnEquip", "Take off", WHITE),
            ("GUI/commonActive", "Activated", GREEN), ("normalscene/activity/activity_normal", "Week", WHITE),
            ("normalscene/activity/activity_unfold", "Fold", WHITE)):
        word(f"{name}.png", 120, 28, text, colors)
    word("uieffect/daojuhuode/title.png", 360, 64, "You got")
    picture("battlescene/ui/main_countdown_set.png", 440, 100, '<rect width="440" height="100" rx="50" fill="#06142e" opacity=".7"/>')
    word("battleeffect/warning.png", 420, 80, "WARNING", RED)


def icons():
    for item in 1001, 1002, 1003, 37003:
        copy(f"itemicon/{item}.png", f"dailyicon/{item}.png")
    for i, item in enumerate((4, 5, 8, 39, 49, 50, 529, 5701, 36500)):
        badge(f"dailyicon/{item}.png", 40, (GREEN, VIOLET, GOLD, BLUE, RED)[i % 5], 5 + i % 3)
    for name, colors in (("lottery", GOLD), ("send", RED), ("seLott", VIOLET), ("fen", GREEN), ("rcg_direct", BLUE)):
        chest(f"normalscene/activity/{name}.png", colors)
    for number in 1, 2, 3:
        badge(f"normalscene/depot/artifact_checkpoint_icon{number}.png", 64, BLUE)
    chest("normalscene/common/common_treasure_3.png", VIOLET)
    for tier in 1, 2, 3:
        copy(f"normalscene/common/common_treasure_{tier}.png", f"battlescene/Monster/treasure_box_{tier}.png")
    badge("common/common_star_coin.png", 32, GOLD, 5, .5)
    badge("nebula/icon_Green_diamond.png", 32, GREEN, 4)
    badge("normalscene/starcraft/starcraft_buff_checked.png", 84, GOLD)
    badge("normalscene/plane/plane_tech_down.png", 24, RED, 3)
    badge("equiprefinefont/refine_0.png", 24, GREY)
    badge("normalscene/getway/0.png", 72, BLUE, 5, .5)
    badge("GuildIcon/100.png", 96, GOLD, 8, .78)
    copy("itemicon/3.png", "rechargeicon/0.png", "normalscene/common/common_crystal_diamond.png")
    copy("itemicon/1007.png", "roleequipgemicon/1007.png")
    copy("normalscene/soul/1.png", "normalscene/soul/0.png", "normalscene/soul/40060.png")
    copy("normalscene/common/common_icon_b_300.png", "normalscene/common/common_icon_b_44.png")
    badge("equipicon/50100.png", 96, GOLD, 4, .4)


def grounds():
    for name, colors in ("blue", BLUE), ("orange", GOLD):
        badge(f"vasttreasure/circle_{name}_bg.png", 40, colors, 16)
    for side in "left", "right":
        plate(f"vasttreasure/progress_bg_list_item_{side}.png", 60, 18, GREY, .5)
        plate(f"vasttreasure/progress_fg_list_item_{side}.png", 60, 18, GOLD)
    for name, colors in ("blue", BLUE), ("green", GREEN):
        plate(f"normalscene/plane/plane_advance_{name}_bg.png", 96, 96, colors, .3)
    plate("normalscene/common/common_bottom_Godofwar_click.png", 150, 56, GOLD, .8)
    plate("normalscene/lottery/lottery_free.png", 200, 56, GREEN, .8)
    plate("normalscene/lottery/lottery_one.png", 200, 56, BLUE, .8)
    plate("uieffect/campaign_effect/jinying/door.png", 150, 330, VIOLET, .55)
    word("normalscene/galaxytreasure/banner.png", 560, 64, "Galaxy treasure", VIOLET)
    sky("normalscene/arena/arena_bg.jpg", "#07122e", "#17407a", 3)


def battle():
    for name, width, opacity in ("shield", 420, .25), ("shield_front", 300, .4), ("shield_inner", 360, .3):
        picture(f"battlescene/ui/{name}.png", width, 80, f'<path d="M6 74 Q{width / 2} -50 {width - 6} 74" fill="none" '
                                                        f'stroke="#7fd8ff" stroke-width="6" opacity="{opacity}"/>')
    picture("battlescene/shadow/BattleMask.jpg", 640, 1136, '<rect width="640" height="1136"/>')


def dice():
    pips = {1: "4", 2: "08", 3: "048", 4: "0268", 5: "02468", 6: "023568"}
    for face, places in pips.items():
        dots = "".join(f'<circle cx="{12 + int(at) % 3 * 12}" cy="{12 + int(at) // 3 * 12}" r="4"/>' for at in places)
        picture(f"uieffect/flyingchess/die{face}.png", 48, 48, f'<rect width="48" height="48" rx="8" fill="#fff"/>{dots}')


if __name__ == "__main__":
    numbers()
    captions()
    icons()
    grounds()
    battle()
    dice()
