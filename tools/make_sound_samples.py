#!/usr/bin/env python3
"""Plays the sounds that the game asks for by name: a few kinds, each name at a pitch of its own. Needs Debian's lame.

Run make_samples.py first, for the music.
"""
import math
import random
import shutil
import subprocess

from make_samples import RATE, SAMPLES, save


def notes(steps, length):
    """One after the other, each so many half tones above the pitch."""
    return lambda pitch: [.35 * math.sin(2 * math.pi * pitch * 2 ** (step / 12) * i / RATE) * min(1, i / 40) * (1 - i / RATE / length)
                          for step in steps for i in range(int(length * RATE))]


def sweep(octaves, length):
    return lambda pitch: [.3 * math.sin(math.pi * pitch * 2 ** (octaves * t / length) * t) * math.sin(math.pi * t / length)
                          for t in (i / RATE for i in range(int(length * RATE)))]


def blast(length):
    def play(pitch):
        noise, low, samples = random.Random(7), 0, []
        for i in range(int(length * RATE)):
            low += (noise.uniform(-1, 1) - low) * pitch / 4000
            samples.append(1.2 * low * (1 - i / RATE / length) ** 3)
        return samples
    return play


CLICK, COIN, CHIME = notes([7], .06), notes([12, 19], .06), notes([0, 4, 7, 12], .08)
FANFARE, SIGH, ALARM = notes([0, 4, 7, 12, 7, 12], .13), notes([0, -2, -4, -9], .2), notes([0, -6, 0, -6], .15)
SOUNDS = {
    "effect": [
        (CLICK, "button_click click_close qiehuanyeqian planechoice pause loading"),
        (COIN, "gold_reward lingquxiaoshi huodewuping emeng-baoxiang kaicai"),
        (CHIME, "shengji shengjie shengxin keji-shengji zhanjikeji zhuanjingshengji zhanshentisheng lingwu shenyou "
                "shenqi-hecheng shenshihecheng zhihuiguan-zhuangbeihecheng"),
        (FANFARE, "getplane shenqi-huode shilianchou zhihuiguan-jihuo zhujuejunxian"),
        (sweep(1.5, .4), "kaishixunluo kongjiantansuo ronglu-fenjie"),
        (ALARM, "emeng-boss emeng-guaiwu"),
    ],
    "battle/effect": [
        (COIN, "gold_bing turn_card"),
        (CHIME, "weapon_up blood_cure protective_cover instant_kill hundred_kill huge_kill"),
        (FANFARE, "battle_win game_pass"),
        (SIGH, "battle_lose"),
        (ALARM, "boss_come missile_come eagle_speak"),
        (sweep(2, .5), "baozou hero_appear leave_battle final_eff nuclearLaunch"),
        (blast(.25), "explode_small explode_captain"),
        (blast(.8), "explode_elite explode_boss explode_skill nuclearExplode"),
    ],
}

if __name__ == "__main__":
    for folder, kinds in SOUNDS.items():
        for kind, names in kinds:
            for number, name in enumerate(names.split()):
                path = save(f"{folder}/{name}.wav", kind(520 * 2 ** (number / 12)))
                subprocess.run(["lame", "--quiet", "-m", "m", "-b", "24", path, path.with_suffix(".mp3")], check=True)
                path.unlink()
    for name in "music/logon", "music/main_city", "battle/music/Boss_Room":
        path = SAMPLES / f"audio/{name}.mp3"
        path.parent.mkdir(exist_ok=True)
        shutil.copy(SAMPLES / "audio/music.mp3", path)
