// Widgets that show the player's values wherever they are.
#include <algorithm>

#include "dialogs/normal_scene_data.h"
#include "effects/primitives/tweens.h"
#include "model/player.h"
#include "tables/leader_tables.h"
#include "tables/shop_tables.h"

namespace {
constexpr int64_t kMostDigits = 1'000'000, kUnit = 10'000;
constexpr const char* kAtlasUnit = ":;";  // the signs of the number pictures that draw it
}  // namespace

std::string FormatNumberStrByNumber(int64_t number) {
  return number < kMostDigits ? std::to_string(number) : std::to_string(number / kUnit) + kAtlasUnit;
}

// Half the time up to where the unit changes, half from there.
static void roll(engine::Node* label, int64_t from, int64_t to, const char* unit) {
  if (!label) return;
  const auto count = [unit](float seconds, int64_t first, int64_t last, bool inUnits) {
    const int64_t share = inUnits ? kUnit : 1;
    return Eff::TextChangeAction::create(seconds, int(first / share), int(last / share), "",
                                         inUnits ? unit : "");
  };
  const bool fromLarge = from >= kMostDigits, toLarge = to >= kMostDigits;
  if (fromLarge == toLarge) {
    label->run(count(1, from, to, toLarge));
  } else {
    label->run(
        engine::sequence({count(0.5f, from, kMostDigits, fromLarge), count(0.5f, kMostDigits, to, toLarge)}));
  }
}

void RunAtlasTextChangeAction(engine::Node* label, int64_t from, int64_t to) {
  roll(label, from, to, kAtlasUnit);
}
void RunTextChangeAction(engine::Node* label, int64_t from, int64_t to) { roll(label, from, to, "万"); }

void NormalSceneData::drop(Labels& labels, engine::Widget* label) {
  const auto found = std::ranges::find(labels, label, &Ui::As<engine::Widget>);
  if (found != labels.end()) labels.erase(found);
}

static void show(const std::vector<Ui>& labels, const std::string& text) {
  for (const Ui& label : labels) label.Text(text);
}

static void change(const std::vector<Ui>& labels, int64_t from, int64_t to) {
  if (from == to) return show(labels, FormatNumberStrByNumber(to));
  for (const Ui& label : labels) RunAtlasTextChangeAction(label.Get(), from, to);
}

void NormalSceneData::RegisterCombatContext(engine::Widget* label) {
  add(m_oVecCombat, label);
  Ui(label).Text(FormatNumberStrByNumber(CGMPlayer::GetInstance()->GetCombatPoint()));
}

void NormalSceneData::NotifyActionChanged() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const auto* const row = g_oTblSpVip.Get(player.m_nVipLevel);
  show(m_oVecSP, Format("%d/%d", player.m_oStaminaBag.m_nStamina, row ? row->SpLimit : 0));
}
void NormalSceneData::NotifyLevelChanged(Word level) { show(m_oVecLevel, std::to_string(level)); }
void NormalSceneData::NotifyVipLevelChanged(Byte level) { show(m_oVecVipLevel, std::to_string(level)); }
void NormalSceneData::NotifyExpChanged(Dword exp) {
  const auto* const row = g_oTblLevel.Get(CGMPlayer::GetInstance()->m_nLevel);
  if (!row || row->Exp == 0) return;
  for (const Ui& bar : m_oVecExpBar) bar.Percent(float(exp) / float(row->Exp) * 100);
}
void NormalSceneData::NotifyGoldChanged(int gold) {
  change(m_oVecGold, CGMPlayer::GetInstance()->m_nGold, gold);
}
void NormalSceneData::NotifyDiamondChanged(int diamonds) {
  change(m_oVecDiamond, CGMPlayer::GetInstance()->m_nDiamond, diamonds);
}
void NormalSceneData::NotifyCombatChanged(Dword combat) {
  change(m_oVecCombat, CGMPlayer::GetInstance()->GetCombatPoint(), combat);
}
