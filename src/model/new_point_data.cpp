#include "model/new_point_data.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>

#include "base/format.h"
#include "engine/files.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "tables/plane_tables.h"

bool NewPointData::Reset() {
  m_mapNew.clear();
  for (const auto& system : g_oTblSystem.Rows()) m_mapNew[system.SystemID] = 1;
  const auto specials = g_oTblSpecial.Rows().size();
  for (const auto& plane : g_oTblMember.Rows()) {
    if (plane.GetType != 1) continue;
    for (size_t key = 1; key <= specials; ++key) {
      if (const auto* special = g_oTblSpecial.Get(uint16_t(key)))
        m_mapNew[plane.MemberID * 10 + special->ID] = 1;
    }
  }
  return true;
}

// The name is the player's: no path may hide in it.
static std::string pathOf(const std::string& account) {
  std::string path = engine::Files::writablePath();
  if (!path.ends_with('/')) path += '/';
  const bool dots = account == "." || account == "..";
  for (const char letter : account) {
    const auto byte = static_cast<unsigned char>(letter);
    const bool plain = !dots && byte != '/' && byte != '%' && byte >= ' ' && byte != 0x7F;
    path += plain ? std::string(1, letter) : Format("%%%02X", unsigned{byte});
  }
  return path;
}

void NewPointData::Load(const std::string& account) {
  m_strAccount = account;
  Reset();
  if (account.empty()) return;
  std::ifstream file(pathOf(account));
  for (std::string line; std::getline(file, line);) read(line);
}

// "25=0"; other lines mean nothing.
void NewPointData::read(const std::string& line) {
  const size_t equals = line.find('=');
  if (equals == std::string::npos || line.find('=', equals + 1) != std::string::npos) return;
  const int id = std::atoi(line.c_str());
  const std::string value = line.substr(equals + 1);
  const int state = std::atoi(value.c_str());
  if (id > 0 && (state == 0 || state == 1)) m_mapNew[id] = state;
}

void NewPointData::Save() const {
  if (m_strAccount.empty()) return;
  std::string lines;
  for (const auto& [id, state] : m_mapNew) lines += Format("%d=%d\n", id, state);
  engine::writeFile(pathOf(m_strAccount), lines);
}

static bool isOpen(int system) {
  const auto* const row = g_oTblSystem.Get(uint16_t(system));
  return row && row->OpenLevel <= CGMPlayer::GetInstance()->m_nLevel;
}

bool NewPointData::Check(int system) const { return isOpen(system) && CheckSpecialFirst(system); }

void NewPointData::Mark(int system) {
  if (isOpen(system)) MarkSpecialFirst(system);
}

bool NewPointData::CheckSpecialFirst(int id) const {
  const auto found = m_mapNew.find(id);
  return found != m_mapNew.end() && found->second == 1;
}

void NewPointData::MarkSpecialFirst(int id) {
  const auto [entry, added] = m_mapNew.try_emplace(id, 1);
  if (!added && entry->second == 0) return;
  entry->second = 0;
  Save();
}

bool NewPointData::CheckEliteNew() const {
  static constexpr System systems[] = {kSystemEndless,       kSystemArena,     kSystemBossTower,
                                       kSystemNuclearCrisis, kSystemXFile,     kSystemNebulaMine,
                                       kSystemSkyLadder,     kSystemCrossArena};
  return std::ranges::any_of(systems, [this](int system) { return Check(system); });
}

bool NewPointData::CheckLeaderEquipNew() const {
  return !CGMPlayer::GetInstance()->m_oLeader.m_oLeaderEquipBag.GetAllEquips().empty() &&
         Check(kSystemLeaderEquip);
}
