// The cards of all skins, and their stars.
#include <cmath>

#include "engine/action.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prop_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/skin/member_skin_data.h"
#include "features/skin/skin_wnd.h"
#include "ui/motions.h"

using namespace engine;

static constexpr size_t kCardsInRow = 4, kProps = 3;

// Five at most, around the middle; every five have a colour of their own.
static void showStars(const Ui& panel, int stars) {
  static constexpr const char* colors[] = {"orange", "red", "pink", "color", "gold"};
  const int tier = (stars - 1) / 5, count = stars ? (stars - 1) % 5 + 1 : 0;
  for (int i = 0; i < 5; ++i) {
    const Ui star = panel["Panel_Stars"][Format("Image_Star_%d", i + 1)].Show(i < count);
    star.Image(Format("normalscene/memberskin/memberskin_star_%s.png", colors[tier < 5 ? tier : 0]));
    Place(star, {float(i * 20 - (count - 1) * 10), PlaceOf(star).y});
  }
}

// --- The collection ---

MemberSkinCollectionLayout::MemberSkinCollectionLayout(std::function<void(uint16_t)> onCard)
    : MemberSkinBaseLayout("Normal_MemberSkin_Collection.json"), m_pfCard(std::move(onCard)) {
  m_oTop = m_oRoot["Panel_MemberSkin_Collection_Top"];
  m_oTopPlace = PlaceOf(m_oTop);
  const Ui view = m_oRoot["ScrollView_MemberSkin_Collection"];
  m_oList.Bind(view, m_oRoot["Panel_Collection"], [this](const Ui& row, size_t index) {
    for (size_t place = 0; place < kCardsInRow; ++place)
      updateCard(row[Format("Panel_MemberSkin_Card_%d", place + 1)], index * kCardsInRow + place);
  });
  for (const char* news : {"NC_MEMBERSKIN_STARUP_ACK", "NC_MEMBERSKIN_DATA_NTF"})
    Listen(this, news, &MemberSkinCollectionLayout::onRequestStarUpCallback);
}

void MemberSkinCollectionLayout::Open(bool slides) {
  setVisible(true);
  updateProp();
  m_oList.Show((g_oTblMemberSkin.Rows().size() + kCardsInRow - 1) / kCardsInRow);
  if (!slides) return;
  Place(Still(m_oTop), m_oTopPlace + Vec2{SizeOf(m_oTop).width, 0});
  Run(m_oTop, ease(Ease::BackInOut, moveTo(0.5f, m_oTopPlace)));
}

void MemberSkinCollectionLayout::onRequestStarUpCallback() {
  m_oList.Refresh();
  updateProp();
}

void MemberSkinCollectionLayout::updateProp() {
  const CGMMember* const plane = PlaneOf(player().m_oChuZhanBag.m_oLineUp.m_nPlane);
  if (!plane) return;
  PropMap main, weapons;
  plane->GetMainProps(main);
  plane->GetWeaponPropsMap(weapons);
  const PropRows rows = PropRowsOf(main);
  for (size_t i = 0; i < std::min(rows.size(), kProps); ++i) {
    const int64_t base = rows[i].value + std::llround(weapons[rows[i].id].m_nValue);
    m_oTop[Format("Panel_Skin_Attribute_Text_%d", i + 1)]["Label_Attribute_Number"].Text(
        "+%d", skins().GetCollectionBonus(rows[i].id, base));
  }
}

static void showPieces(const Ui& face, const tagSTblItemCount* price) {
  const Ui pieces = face["Panel_Piece"].Show(price != nullptr);
  if (!price) return;
  const std::string text = BlueCostText(*price);
  pieces["Label_Piece"].Text(text);
  Place(pieces, {PlaceOf(face["Image_Skin"]).x - (float(text.size() * 10 + 24) / 2 - 24), PlaceOf(pieces).y});
}

void MemberSkinCollectionLayout::updateCard(const Ui& card, size_t index) {
  const auto rows = g_oTblMemberSkin.Rows();
  card.Show(index < rows.size());
  if (index >= rows.size()) return;
  const Word skin = rows[index].SkinID, star = skins().GetSkinData(skin);
  const bool owned = star != MemberSkinData::kNone;
  const Ui active = card["Button_MemberSkin_Active"].Show(owned);
  const Ui inactive = card["Image_MemberSkin_Inactive"].Show(!owned);
  const Ui& face = owned ? active : inactive;
  face["Image_Skin"].Image(Format("membericon/%u.png", skin));
  face["Label_Name"].Text(rows[index].SkinName);
  if (!owned) return showPieces(face, FirstCost(rows[index].Cost));
  face.Tap([this, skin] { m_pfCard(skin); });
  showStars(face, star);
  BlinkSlowly(face["Image_StarUp"].Show(star < MemberSkinData::GetTopStar(skin) && skins().CanStarUp(skin)));
}

// --- One more star ---

MemberSkinStarUpLayout::MemberSkinStarUpLayout() : Popup("Normal_MemberSkin_StarUp.json") {
  m_oRoot["Button_Tips_Close"].Tap([this] {
    EmptyPanel(m_oRoot["Panel_Plane_Main_ShowBg"]["Panel_Plane_Model"]);
    m_nSkin = 0;
    Close();
  });
  m_oRoot["Panel_Bottom"]["Button_Advance"].Tap(this, &MemberSkinStarUpLayout::TouchStarUpButton);
  for (const char* news : {"NC_MEMBERSKIN_STARUP_ACK", "NC_MEMBERSKIN_DATA_NTF"})
    Listen(this, news, &MemberSkinStarUpLayout::initData);
}

MemberSkinStarUpLayout::~MemberSkinStarUpLayout() {
  KXNotification::GetInstance()->RemoveAllNotifications(this);
}

void MemberSkinStarUpLayout::Show(uint16_t skin) {
  m_nSkin = skin;
  initData();
  Open();
}

static std::string bonusText(const CTblMemberSkinStar::CItem* row, size_t index) {
  return row && index < row->Prop.size() ? Format("+%d", row->Prop[index].Value) : "";
}

void MemberSkinStarUpLayout::initData() {
  const auto* const skin = g_oTblMemberSkin.Get(m_nSkin);
  if (!skin) return;
  const Ui stage = m_oRoot["Panel_Plane_Main_ShowBg"], left = stage["Panel_Left"],
           right = stage["Panel_Right"];
  ShowModel(stage["Panel_Plane_Model"], skin->MemberModel);
  const Word star = skins().GetSkinData(m_nSkin);
  const bool top = star >= MemberSkinData::GetTopStar(m_nSkin);
  showStars(left, star);
  showStars(right, top ? 0 : star + 1);
  const auto* const now = g_oTblMemberSkinStar.Get(m_nSkin, star);
  const auto* const next = top ? nullptr : g_oTblMemberSkinStar.Get(m_nSkin, Word(star + 1));
  for (size_t i = 0; i < kProps; ++i) {
    const std::string name = Format("Panel_Attribute_Text_%d", i + 1), text = bonusText(next, i);
    left[name]["Label_Attribute_Number"].Text(bonusText(now, i));
    const Ui number = right[name]["Label_Attribute_Number"].Text(top ? "MAX" : text);
    const Ui arrow = right[name]["Image_up"].Show(!text.empty());
    Place(arrow, {PlaceOf(number).x + float(text.size() * 10 + 30), PlaceOf(arrow).y});
  }
  ShowPrice(now && !top ? FirstCost(now->Cost) : nullptr);
}

void MemberSkinStarUpLayout::ShowPrice(const tagSTblItemCount* price) {
  const Ui bottom = m_oRoot["Panel_Bottom"].Show(price != nullptr);
  if (!price) return;
  KeepItem(bottom["Panel_Item_Cost_Icon"], price->ItemID);
  bottom["Label_Item_Cost_Icon"].Text(ItemName(price->ItemID));
  bottom["Label_Item_Cost_Number"].Text(BlueCostText(*price));
}

void MemberSkinStarUpLayout::TouchStarUpButton() {
  const auto* const now = g_oTblMemberSkinStar.Get(m_nSkin, skins().GetSkinData(m_nSkin));
  if (now && (now->Cost.empty() || CheckCost(now->Cost.front()))) MemberSkinData::RequestSkinStarUp(m_nSkin);
}
