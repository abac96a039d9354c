#include "battle/core/drop_package.h"

#include <algorithm>

#include "battle/barrage/random.h"
#include "battle/core/core_object.h"
#include "engine/log.h"
#include "tables/battle_tables.h"
#include "tables/item_tables.h"

static bool Drops(int chance) { return int(RandValue(10000)) < chance; }

// --- Draws by weight ---

static int64_t WeightOf(const std::vector<SRandomProbInfo>& pool) {
  int64_t total = 0;
  for (const SRandomProbInfo& candidate : pool) total += candidate.m_nWeight;
  return total;
}

// Always draws once.
static auto Pick(std::vector<SRandomProbInfo>& pool, int64_t total) {
  const int64_t drawn = RandDraw();
  int64_t left = total > 0 ? drawn % total : 0;
  if (total <= 0) return pool.end();
  return std::find_if(pool.begin(), pool.end(), [&left](const SRandomProbInfo& candidate) {
    left -= candidate.m_nWeight;
    return left < 0;
  });
}

unsigned short GetRandomProbInfo(std::vector<SRandomProbInfo>& pool, std::vector<unsigned short>& picked,
                                 unsigned short count) {
  count = static_cast<unsigned short>(std::min<size_t>(count, pool.size()));
  for (unsigned short i = 0; i < count; ++i) {
    const int64_t total = WeightOf(pool);
    if (total <= 0) return 0;
    const auto chosen = Pick(pool, total);
    picked.push_back(chosen->m_nId);
    pool.erase(chosen);
  }
  return count;
}

unsigned short GetRandomProbInfoA(std::vector<SRandomProbInfo>& pool, std::vector<unsigned short>& picked,
                                  unsigned short count) {
  const int64_t total = WeightOf(pool);
  for (unsigned short i = 0; i < count; ++i) {
    const auto chosen = Pick(pool, total);
    if (chosen != pool.end()) picked.push_back(chosen->m_nId);
  }
  return count;
}

// --- Packages of groups of items ---

static unsigned char DrawCount(const CTblDropGroup::CItem& group) {
  const int least = group.MinNum, most = group.MaxNum;
  const int count = least <= most ? least + int(RandDraw() % unsigned(most - least + 1)) : most + 1;
  return static_cast<unsigned char>(count);
}

static void DropGroup(std::span<const CTblDropGroup::CItem> rows, std::vector<SItemInfo>& out) {
  const unsigned char count = DrawCount(rows[0]);
  std::vector<SRandomProbInfo> pool;
  for (size_t i = 0; i < rows.size(); ++i)
    pool.push_back({static_cast<unsigned short>(i), rows[i].DropItem.Prob});
  std::vector<unsigned short> picked;
  (rows[0].IsRepeat ? GetRandomProbInfoA : GetRandomProbInfo)(pool, picked, count);
  for (const unsigned short i : picked) out.push_back({rows[i].DropItem.ItemID, int(rows[i].DropItem.Count)});
}

bool BattleDropPackage::RandDropPackage(unsigned short id, std::vector<SItemInfo>& out) {
  const auto* package = g_oTblDropPackage.Get(id);
  if (!package) {
    engine::log("CGMItemMgr::RandDropPackage, can not get drop package %u in tbl", unsigned(id));
    return false;
  }
  for (const tagSTblDropGroup& entry : package->DropGroup) {
    if (!Drops(entry.Prob)) continue;
    const auto rows = g_oTblDropGroup.Get(entry.GroupID);
    if (rows.empty())
      engine::log("CGMItemMgr::RandDropPackage, can not get drop group %u", unsigned(entry.GroupID));
    else
      DropGroup(rows, out);
  }
  return true;
}

void BattleDropPackage::DropBattleItems(CoreObject* enemy, std::vector<SItemInfo>& out) {
  const auto* row = g_oTblBattleMonster.Get(enemy->m_nConfigId);
  if (!row) return;
  for (const tagSTblBattlePara& package : row->DropPackage)
    if (Drops(package.Value2)) RandDropPackage(static_cast<unsigned short>(package.Value1), out);
}
