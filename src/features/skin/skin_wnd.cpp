#include "features/skin/skin_wnd.h"

#include "engine/action.h"
#include "engine/layout.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/shortcuts.h"
#include "features/plane/battle_plane_data.h"
#include "features/skin/member_skin_data.h"
#include "ui/motions.h"

using namespace engine;

// --- The window ---

namespace {
struct MemberSkinHelpLayout : Popup {
  MemberSkinHelpLayout() : Popup("Normal_MemberSkin_Tips.json") {
    m_oRoot["Button_Tips_Close"].Tap([this] { Close(); });
  }
};
}  // namespace

void MemberSkinWnd::InitWnd(void*) {
  LoadJsonFile("Normal_MemberSkin_Root.json");
  BindExtraLayout();
  auto* const help = AddPopup<MemberSkinHelpLayout>(this);
  auto* const starUp = AddPopup<MemberSkinStarUpLayout>(this);
  m_poBrowse = make<MemberSkinSelectLayout>(this, [help] { help->Open(); });
  m_poCollection = make<MemberSkinCollectionLayout>([starUp](Word skin) { starUp->Show(skin); });
  m_poShown = m_poBrowse;
  if (Node* const pages = m_oRoot["Panel_Main_Root_Mid"].Get()) {
    pages->add(m_poBrowse, 10);
    pages->add(m_poCollection, 10);
  }
  RedPointOf(m_oRoot["Button_Collection"].Tap([this] { ShowPage(m_poCollection); })).Hide();
  m_oRoot["Button_Fanhui"].Tap(this, &MemberSkinWnd::TouchBackButton);
  Listen(this, "NC_MEMBERSKIN_DATA_NTF", &MemberSkinWnd::showCollectionRedPoint);
}

void MemberSkinWnd::Enter(bool opened) {
  if (opened) {
    ShowPage(m_poBrowse);
  } else {
    ShowPage(m_poShown, false);
  }
}

void MemberSkinWnd::AskAgain() {
  if (m_poShown != m_poBrowse.get()) MemberSkinData::RequestBag();  // that page asks whenever it comes up
}

void MemberSkinWnd::ShowPage(MemberSkinBaseLayout* page, bool slides) {
  std::exchange(m_poShown, page)->Close();
  page->Open(slides);
  m_oRoot["Button_Collection"].Show(page == m_poBrowse.get());
}

void MemberSkinWnd::showCollectionRedPoint() {
  RedPointOf(m_oRoot["Button_Collection"]).Show(skins().HasStarUp());
}

void MemberSkinWnd::TouchBackButton() {
  if (m_poShown != m_poBrowse.get()) return ShowPage(m_poBrowse);
  m_poBrowse->Close();
  home().PopTopDialog();
  BattlePlaneData::GetInstance()->setPlaneMainDirty(true);
}

MemberSkinBaseLayout::MemberSkinBaseLayout(const std::string& file) {
  setVisible(false);
  const auto root = loadLayout(file);
  if (root) add(root);
  m_oRoot = root.get();
}

MemberSkinBaseLayout::~MemberSkinBaseLayout() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

void MemberSkinBaseLayout::Close() {
  setVisible(false);
  setUpdating(false);
}

// --- Browsing ---

MemberSkinSelectLayout::MemberSkinSelectLayout(Choices* window, std::function<void()> onHelp)
    : MemberSkinBaseLayout("Normal_MemberSkin_Main.json"),
      m_oChoice(
          window, [this] { return m_nShown; }, [this](int skin) { m_nAwaited = Word(skin); }) {
  using Page = MemberSkinSelectLayout;
  const auto carousel = make<CurveScrollView>();
  add(carousel, 10);
  carousel->Locate2();
  m_poCarousel = carousel;
  m_oStage = m_oRoot["Panel_Plane_Main_ShowBg"];
  m_oStage["Button_Right"].Tap([this] { m_poCarousel->SelectNextItem(); });
  m_oStage["Button_Left"].Tap([this] { m_poCarousel->SelectPrevItem(); });
  const Ui controls = m_oRoot["Panel_Skin_Interface"];
  m_oFilters.Bind(this, controls["Panel_Skin_Selected"], "CheckBox_Skin_Selected_%d", 4,
                  [this](int filter) { OnFilter(filter); });
  for (int filter = 0; filter < 4; ++filter) {
    m_oFilters[filter]["Label_Skin_Selected"].Tap([this, filter] {
      m_oFilters.Select(filter);
      OnFilter(filter);
    });
  }
  window->AddChoice(&m_oFilters);
  m_oDetails = controls["Panel_Skin_Operate"];
  m_oDetails["Button_Tip"].Tap(std::move(onHelp));
  m_oDetails["Button_Advance"].Tap(this, &Page::TouchAdvanceButton);
  Listen(this, "NC_MEMBERSKIN_DATA_NTF", &Page::onRequestBagCallback);
  Listen(this, "NC_MEMBERSKIN_ACTIVE_ACK", &Page::onRequestActiveCallback);
  Listen(this, "NC_MEMBERSKIN_LOAD_ACK", &Page::Outdate);
  Listen(this, "NC_MEMBERSKIN_UNLOAD_ACK", &Page::Outdate);
}

void MemberSkinSelectLayout::Open(bool slides) {
  setVisible(true);
  setUpdating(true);
  MemberSkinData::RequestBag();
  if (!slides) return;
  stopAllActions();
  setPosition(SizeOf(m_oRoot).width, 0);
  run(ease(Ease::BackInOut, moveTo(0.5f, {0, 0})));
}

bool MemberSkinSelectLayout::resetPanelSkinContainer(int filter) {
  if (!skins().SetSkinList(&m_poCarousel->m_oVecItem, MemberSkinData::SelectOption(filter))) return false;
  m_poCarousel->Reset();
  Outdate();
  return true;
}

void MemberSkinSelectLayout::onRequestBagCallback() {
  const Word awaited = std::exchange(m_nAwaited, 0),
             chosen = awaited ? awaited : m_poCarousel->GetSelectItem();
  if (resetPanelSkinContainer(m_oFilters.Current())) m_poCarousel->SelectItem(chosen);
}

void MemberSkinSelectLayout::OnFilter(int filter) {
  if (resetPanelSkinContainer(filter)) return;
  m_oFilters.Select(m_oFilters.Previous());
  if (filter != MemberSkinData::All) Toast(filter == MemberSkinData::OwnPlanes ? 2004417 : 2004416);
}

void MemberSkinSelectLayout::onRequestActiveCallback(const uint16_t& skin) {
  if (skin != m_nShown) return onRequestBagCallback();  // the player has gone on to another one
  m_poCarousel->SetActiveItem(false);
  Outdate();
}

void MemberSkinSelectLayout::update(float) {
  const Word selected = m_poCarousel->GetSelectItem();
  if (selected == 0 || selected == m_nShown) return;
  if (const Row* const skin = g_oTblMemberSkin.Get(selected)) Show(*skin);
}

void MemberSkinSelectLayout::Show(const Row& skin) {
  m_nShown = skin.SkinID;
  m_oStage["Label_Skin_TitleName"].Text(skin.SkinName);
  if (std::exchange(m_strModel, skin.MemberModel) != skin.MemberModel)
    ShowModel(m_oStage["Panel_Plane_Model"], skin.MemberModel);
  m_oDetails["Label_Collected"].Text(GetStr(2004404, skin.Effect / 100));
  m_oDetails["Label_Skin_Description"].Text(skin.Description);
  const int extra = skins().GetExtraPiece(skin.SkinID);
  m_oDetails["Label_Collected_1"].Show(extra >= 1).Text(GetStr(2004421, extra));
  ShowOffer(skin);
}

static bool isWorn(const CTblMemberSkin::CItem& skin) {
  const CGMMember* const plane = PlaneOf(skin.MemberID);
  return plane && plane->m_nSkin == skin.SkinID;
}

void MemberSkinSelectLayout::ShowOffer(const Row& skin) {
  constexpr uint32_t kActivate = 2004418, kWear = 2004419, kTakeOff = 2004420;
  const bool owned = skins().GetSkinData(skin.SkinID) != MemberSkinData::kNone, worn = owned && isWorn(skin);
  const tagSTblItemCount* const price = owned ? nullptr : FirstCost(skin.Cost);
  const Ui button = m_oDetails["Button_Advance"].Show(owned || price);
  button.Text(GetStr(worn ? kTakeOff : owned ? kWear : kActivate));
  SetButtonColor(button, worn ? "big_blue" : "big_yellow");
  RedPointOf(button).Show(skins().CanActivate(skin.SkinID));
  const Ui slot = m_oDetails["Panel_Icon_Shape_Material"].Show(price != nullptr);
  if (ItemObject* const icon = price ? KeepItem(slot, price->ItemID, ItemObject::Material) : nullptr)
    icon->UpdateItemCount(BlueCostText(*price));
}

void MemberSkinSelectLayout::TouchAdvanceButton() {
  const Row* const skin = g_oTblMemberSkin.Get(m_nShown);
  if (!skin) return;
  for (const Word request :
       {GMPKG_MEMBER_SKIN_ACTIVE_REQ, GMPKG_MEMBER_SKIN_LOAD_REQ, GMPKG_MEMBER_SKIN_UNLOAD_REQ}) {
    if (IsSettling(request)) return;  // each of them gives the button another meaning
  }
  if (skins().GetSkinData(m_nShown) == MemberSkinData::kNone) {
    if (skin->Cost.empty()) return Toast(2002642);
    if (CheckCost(skin->Cost.front())) MemberSkinData::RequestSkinActive(m_nShown);
  } else if (!PlaneOf(skin->MemberID)) {
    Toast(2004411);
  } else {
    (isWorn(*skin) ? MemberSkinData::RequestSkinUnload : MemberSkinData::RequestSkinLoad)(m_nShown);
  }
}

RefPtr<UIBaseWnd> makeMemberSkinWnd() { return make<MemberSkinWnd>(); }
