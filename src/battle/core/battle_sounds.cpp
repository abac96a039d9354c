// The sounds of every battle, read ahead.
#include <string>

#include "battle/battle_data.h"
#include "battle/core/core_servo.h"
#include "engine/sound.h"
#include "tables/campaign_tables.h"

static constexpr const char* kMusic = "audio/battle/music/Boss_Room.mp3";
static constexpr const char* kEffects[] = {
    "baozou",       "weapon_up",    "blood_cure",   "protective_cover", "gold_bing",       "boss_come",
    "missile_come", "instant_kill", "hundred_kill", "explode_small",    "explode_captain", "explode_elite",
    "explode_boss", "eagle_speak",  "leave_battle", "battle_win",       "battle_lose",     "turn_card",
    "game_pass",    "final_eff",    "huge_kill",    "explode_skill"};
static constexpr const char* kNuclear[] = {"nuclearLaunch", "nuclearExplode"};

static void ForAll(void (engine::Sound::*call)(const std::string&)) {
  engine::Sound& sound = engine::sound();
  const auto effect = [&](const char* name) {
    (sound.*call)(std::string("audio/battle/effect/") + name + ".mp3");
  };
  (sound.*call)(kMusic);
  for (const char* name : kEffects) effect(name);
  if (!BattleData::GetInstance()->getNuclearCrisisFlag()) return;
  for (const char* name : kNuclear) effect(name);
}

void BattleAudioResourcePreload() { ForAll(&engine::Sound::preloadEffect); }

void BattleAudioResourceUnload() {
  ForAll(&engine::Sound::unloadEffect);
  const BattleData& battle = *BattleData::GetInstance();
  const auto unloadMusic = [](const auto* stage) {
    if (stage && !stage->BkMusic.empty()) engine::sound().unloadEffect(stage->BkMusic);
  };
  unloadMusic(g_oTblCampaign.Get(battle.getCampaignID()));
  unloadMusic(g_oTblHeroCampaign.Get(battle.getHeroCampaignID()));
}
