#include "features/gear/equip_kind.h"

#include <algorithm>

#include "model/member_equip.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/mystery.h"
#include "net/packets/plane_equip.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

namespace {

struct OfPlanes {
  using View = CGMMemberEquip;
  using PutOn = tagGMPKG_MEMBER_EQUIP_PUTON_REQ;
  using PutOff = tagGMPKG_MEMBER_EQUIP_PUTOFF_REQ;
  using LevelUp = tagGMPKG_MEMBER_EQUIP_LEVELUP_REQ;
  using LevelUpAll = tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_REQ;
  using QualityUp = tagGMPKG_MEMBER_EQUIP_QUALITYUP_REQ;
  using StarUp = tagGMPKG_MEMBER_EQUIP_STARUP_REQ;
  static constexpr auto& pieces = g_oTblMemberEquip;
  static constexpr auto& levels = g_oTblMemberEquipLevel;
  static constexpr auto& stars = g_oTblMemberEquipStar;
  static constexpr auto& techs = g_oTblMemberEquipTech;
  static constexpr auto& slots = g_oTblMemberEquipPos;
  static constexpr auto state = &tagGMDT_ITEM::m_oEquip;
  static constexpr auto upPrice = &CTblMemberEquip::CItem::UpCostGold;
  static constexpr auto levelPriceFactor = &CTblMemberEquip::CItem::LevelUpGoldCoe;
  static constexpr auto levelPrices = &CTblMemberEquipLevel::CItem::GoldCost;
  static CGMMember* unit(Word id) { return CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(id); }
  static int64_t money() { return CGMPlayer::GetInstance()->m_nGold; }
};

struct OfMysteries {
  using View = CGMMysteryEquip;
  using PutOn = tagGMPKG_MYSTERY_EQUIP_PUTON_REQ;
  using PutOff = tagGMPKG_MYSTERY_EQUIP_PUTOFF_REQ;
  using LevelUp = tagGMPKG_MYSTERY_EQUIP_LEVELUP_REQ;
  using LevelUpAll = tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_REQ;
  using QualityUp = tagGMPKG_MYSTERY_EQUIP_QUALITYUP_REQ;
  using StarUp = tagGMPKG_MYSTERY_EQUIP_STARUP_REQ;
  static constexpr auto& pieces = g_oTblMysteryEquip;
  static constexpr auto& levels = g_oTblMysteryEquipLevel;
  static constexpr auto& stars = g_oTblMysteryEquipStar;
  static constexpr auto& techs = g_oTblMysteryEquipTech;
  static constexpr auto& slots = g_oTblMysteryEquipPos;
  static constexpr auto state = &tagGMDT_ITEM::m_oMystery;
  static constexpr auto upPrice = &CTblMysteryEquip::CItem::UpCostValue;
  static constexpr auto levelPriceFactor = &CTblMysteryEquip::CItem::LevelUpCostCoe;
  static constexpr auto levelPrices = &CTblMysteryEquipLevel::CItem::Cost;
  static CGMMystery* unit(Word id) { return CGMPlayer::GetInstance()->m_oMysteryBag.GetMystery(id); }
  static int64_t money() { return CGMPlayer::GetInstance()->m_oMysteryWarBag.m_nPoint; }
};

template <class Request, class... Fields>
void send(const Fields&... fields) {
  NetCtrl::GetInstance()->Send(Request{fields...}, NetCtrl::JustWait);
}

template <class Of>
class Kind final : public EquipKind {
 public:
  constexpr explicit Kind(Facts facts) : EquipKind(facts) {}

  std::optional<EquipRow> Row(Word item) const override {
    const auto* row = Of::pieces.Get(item);
    if (!row) return {};
    return EquipRow{.name = row->EquipName,
                    .steps = row->QualityDisplay,
                    .position = row->EquipPos,
                    .starTrack = row->StarID,
                    .upItem = row->UpGetItem,
                    .upItems = row->UpCostItem,
                    .splitItems = row->SplitGetItem,
                    .upPrice = row->*Of::upPrice,
                    .rebirthPrice = row->RebirthCostDiamond,
                    .levelPriceFactor = row->*Of::levelPriceFactor};
  }
  std::optional<EquipStarRow> StarRow(Byte track, int star) const override {
    const auto* row = star == Word(star) ? Of::stars.Get(track, Word(star)) : nullptr;
    if (!row) return {};
    return EquipStarRow{row->NeedExp, row->SingleExp, row->Prop, {row->StarUp1, row->StarUp2}};
  }
  int LastStar(Byte track) const override {
    return int(std::ranges::count_if(Of::stars.Rows(), [=](const auto& row) { return row.ID == track; })) - 1;
  }
  std::optional<EquipTechRow> TechRow(EquipTech tech, int level) const override {
    const auto* row = level == Byte(level) ? Of::techs.Get(Byte(tech + 1), Byte(level)) : nullptr;
    if (!row) return {};
    return EquipTechRow{row->Condition, row->Prop};
  }
  std::optional<int> LevelPrice(int level, EquipType slot) const override {
    const auto* row = Of::levels.Get(Word(level));
    if (!row || slot < 1 || size_t(slot) > (row->*Of::levelPrices).size()) return {};
    return (row->*Of::levelPrices)[size_t(slot - 1)];
  }
  int LastLevel() const override { return Of::levels.Rows().empty() ? 0 : Of::levels.Rows().back().Level; }
  std::string SlotName(EquipType slot) const override {
    const auto* row = Of::slots.Get(Byte(slot));
    return row ? row->Name : "";
  }

  std::optional<EquipUnit> Unit(Word id) const override {
    auto* const unit = Of::unit(id);
    if (!unit) return {};
    return EquipUnit{unit->m_oVecEquips,
                     {&unit->m_nEquipTechLevel, &unit->m_nEquipTechQuality, &unit->m_nEquipTechStar}};
  }
  int64_t Money() const override { return Of::money(); }
  EquipState StateOf(const tagGMDT_ITEM& piece) const override {
    const auto& state = piece.*Of::state;
    return {state.m_nLevel, state.m_nStar, state.m_nStarExp};
  }
  PropMap PropsOf(const tagGMDT_ITEM& piece) const override {
    typename Of::View view(piece.m_nItem);
    view.SetLevel((piece.*Of::state).m_nLevel);
    view.SetGMDT_ITEM(&piece);
    PropMap props;
    view.GetPropsMap(props);
    return props;
  }

  void SendPutOn(Word unit, EquipType slot, Word bagSlot) const override {
    send<typename Of::PutOn>(bagSlot, unit, Byte(slot));
  }
  void SendPutOff(Word unit, EquipType slot) const override { send<typename Of::PutOff>(unit, Byte(slot)); }
  void SendLevelUp(Word unit, EquipType slot) const override { send<typename Of::LevelUp>(unit, Word(slot)); }
  void SendLevelUpAll(Word unit) const override { send<typename Of::LevelUpAll>(unit); }
  void SendQualityUp(Word unit, EquipType slot, const std::vector<Word>& bagSlots) const override {
    send<typename Of::QualityUp>(unit, Word(slot), bagSlots);
  }
  void SendStarUp(Word unit, EquipType slot, Byte priceOption) const override {
    send<typename Of::StarUp>(unit, Word(slot), priceOption);
  }
};

}  // namespace

const EquipKind& EquipKind::Plane() {
  static const Kind<OfPlanes> kind({.itemKind = tagGMDT_ITEM::kEquip,
                                    .money = 1,
                                    .starSystem = kSystemEquipStars,
                                    .starPageSystem = kSystemStarPages,
                                    .firstTechPopUp = 2,
                                    .rootDialog = kDialogBattlePlane,
                                    .detailDialog = kDialogBattlePlaneEquipDetail,
                                    .selectDialog = kDialogBattlePlaneEquipSelect,
                                    .starUpDialog = kDialogEquipStarUp});
  return kind;
}

const EquipKind& EquipKind::Mystery() {
  static const Kind<OfMysteries> kind({.itemKind = tagGMDT_ITEM::kMystery,
                                       .money = 33,
                                       .starSystem = kSystemMysteryEquipStars,
                                       .starPageSystem = kSystemMysteryEquipStars,
                                       .firstTechPopUp = 9,
                                       .rootDialog = kDialogMystery,
                                       .detailDialog = kDialogMysteryEquipDetail,
                                       .selectDialog = kDialogMysteryEquipSelect,
                                       .starUpDialog = kDialogMysteryEquipStarUp});
  return kind;
}
