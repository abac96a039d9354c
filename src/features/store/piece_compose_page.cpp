#include "features/store/piece_compose_page.h"

#include <algorithm>
#include <cstdlib>

#include "engine/action.h"
#include "engine/settings.h"
#include "engine/skeleton.h"
#include "features/common/awaited.h"
#include "features/common/shortcuts.h"
#include "net/packets/plane_piece.h"
#include "tables/plane_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;

namespace {
constexpr Word kSoul = 45001, kHigherSoul = 45004;
constexpr const char* kIgnoreTip = "IgnoreMemberStoreComposeTip";
constexpr int kIconGap = 10;

ItemObject* showIngredient(const Ui& panel, Word item, uint32_t needed) {
  ItemObject* const icon = ShowItem(panel, item);
  const uint32_t held = GetItemCountById(item);
  if (icon)
    icon->UpdateItemCount(
        Format("[%s]%d[%s]/%d", held < needed ? kRedText : kGreenText, held, kGreenText, needed));
  return icon;
}
}  // namespace

// --- Recipes ---

std::optional<PieceRecipe> PieceRecipe::Of(Word piece, bool higher) {
  if (const auto* row = higher ? g_oTblMemberHighCom.Get(piece) : nullptr) {
    return PieceRecipe{true, piece, kHigherSoul, row->Number, row->ComposeCost, {row->HigherID}};
  }
  if (const auto* row = higher ? nullptr : g_oTblMemberCompose.Get(piece)) {
    return PieceRecipe{false, piece, kSoul, row->Number, row->ComposeSoul, row->HigherID};
  }
  return {};
}

std::vector<Word> PieceRecipe::Pieces(bool higher) {
  std::vector<Word> pieces;
  const auto list = [&](auto& table) {
    for (const auto& row : table.Rows()) pieces.push_back(row.ItemID);
  };
  if (higher) {
    list(g_oTblMemberHighCom);
  } else {
    list(g_oTblMemberCompose);
  }
  std::ranges::stable_sort(pieces, std::greater(), GetItemCountById);
  return pieces;
}

Byte PieceRecipe::CountFor(uint32_t wanted, bool withoutMaterial) const {
  const auto enoughFor = [wanted](Word item, uint32_t each) {
    return each ? std::min(wanted, GetItemCountById(item) / each) : wanted;
  };
  const uint32_t least = higher ? wanted : 1, byPieces = enoughFor(piece, pieces),
                 byMaterial = withoutMaterial && !higher ? wanted : enoughFor(material, materials);
  if (byPieces < least) {
    Toast(1000179);
  } else if (byMaterial < least) {
    home().ShowItemGetwayWnd(material);
  } else {
    return Byte(std::min(byPieces, byMaterial));
  }
  return 0;
}

// --- The page ---

PieceComposePage::PieceComposePage(Choices* window, const Ui& layout)
    : m_bTip(settings().getInt(kIgnoreTip) == 0),
      m_oRecipe(
          window, [this] { return m_bHigher ? -m_nPiece : m_nPiece; },
          [this](int piece) { Show(piece < 0, Word(std::abs(piece))); }) {
  const Ui page = layout["Panel_Shop_Compose"];
  page.Find(this, {{"Panel_Shop_List", m_oPanels[0]},
                   {"Panel_Shop_List_Higher", m_oPanels[1]},
                   {"Image_Right_Arrow", &PieceComposePage::flip},
                   {"Image_Left_Arrow", &PieceComposePage::flip}});
  m_oList = layout["ScrollView_Information"];
  m_oWithoutMaterial = layout["CheckBox_Equip_Enhance"];
  if (auto* const list = m_oList.As<ScrollView>()) list->setFlow(Layout::Flow::Horizontal);
  for (const Ui& each : m_oPanels) each["Button_Compse"].Tap(guarded(this, [this] { compose(1); }));
  for (const Ui& ten : {m_oPanels[0]["Button_Compose2"], m_oPanels[1]["Button_Compse2"]}) {
    ten.Tap(guarded(this, [this] { compose(10); }));
  }
  Listen(this, "NC_PLANE_STORE_COMPOSE", &PieceComposePage::onComposed);
  Listen(this, "NC_PLANE_STORE_HIGH_COMPOSE", &PieceComposePage::onComposed);
}

PieceComposePage::~PieceComposePage() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

void PieceComposePage::Show(bool higher, Word piece) {
  m_bHigher = higher;
  m_oVecIcon.clear();
  const std::vector<Word> pieces = PieceRecipe::Pieces(higher);
  if (auto* const list = m_oList.As<ScrollView>()) {
    list->removeAllChildren();
    for (const Word each : pieces) addPiece(each);
    list->getInner()->arrange();
  }
  m_nPiece = piece || pieces.empty() ? piece : pieces.front();
  showRecipe(false);
}

void PieceComposePage::Update() {
  showRecipe(true);
  for (const Ui& each : m_oVecIcon) {
    if (auto* const icon = each.As<ItemObject>()) icon->UpdateItemCount(GetItemCountById(icon->getItemId()));
  }
}

bool PieceComposePage::isBusy() const {
  return m_bEffectPlays || IsAwaited(GMPKG_MEMBER_PIECE_COM_REQ) || IsAwaited(GMPKG_MEMBER_PIECE_HIGHCOM_REQ);
}

void PieceComposePage::flip() {
  if (!isBusy()) Show(!m_bHigher);
}

void PieceComposePage::addPiece(Word piece) {
  const float side = m_oList.Get()->getContentSize().height;
  const auto icon = ItemObject::create();
  icon->InitWithParams(ItemObject::Item, {side, side});
  icon->UpdateItemByItemId(piece);
  icon->UpdateItemCount(GetItemCountById(piece));
  icon->AutoContentSize(kIconGap, 0);
  icon->OnTap(guarded(this, [this, piece, icon = icon.get()] {
    icon->PlayUpFadeAnimate();
    m_nPiece = piece;
    showRecipe(false);
  }));
  m_oList.Get()->add(icon);
  m_oVecIcon.push_back(icon.get());
}

void PieceComposePage::showRecipe(bool quiet) {
  const auto recipe = PieceRecipe::Of(m_nPiece, m_bHigher);
  m_oPanels[!m_bHigher].Hide();
  panel().Show(bool(recipe));
  if (!recipe) return;
  ShowItem(panel()["Panel_compose_Item"], recipe->result.ItemID, recipe->result.Count);
  ItemObject* const material =
      showIngredient(panel()["Panel_compose_Item2"], recipe->material, recipe->materials);
  if (material) material->SetGetwayFlag(true);
  ItemObject* const piece = showIngredient(panel()["Panel_compose_Item1"], recipe->piece, recipe->pieces);
  Ui{piece}["Image_Plane_Judge"].Hide();
  if (!piece || quiet) return;
  piece->setOpacity(0);
  piece->after(0.28f, [piece] { piece->PlayScaleAnimate(); });
}

void PieceComposePage::compose(uint32_t wanted) {
  const auto recipe = isBusy() ? std::nullopt : PieceRecipe::Of(m_nPiece, m_bHigher);
  const Byte count = recipe ? recipe->CountFor(wanted, m_oWithoutMaterial.IsSelected()) : 0;
  if (count == 0) return;
  if (m_bTip) {
    showTip([this, recipe, count] { send(*recipe, count); });
  } else {
    send(*recipe, count);
  }
}

// Its check box, which stops the tip, is set at first.
void PieceComposePage::showTip(std::function<void()> onConfirm) {
  m_bTip = false;
  const auto remember = [this] { settings().setInt(kIgnoreTip, !m_bTip); };
  CommonWnd::ShowMessage({.text = GetStr(4000534),
                          .onConfirm = guarded(this,
                                               [remember, onConfirm] {
                                                 remember();
                                                 onConfirm();
                                               }),
                          .onCancel = guarded(this, remember),
                          .onClose = guarded(this, remember),
                          .option = true,
                          .optionText = GetStr(4000535),
                          .onOption = guarded(this, [this](bool selected) { m_bTip = !selected; })});
}

void PieceComposePage::send(const PieceRecipe& recipe, Byte count) {
  const tagGMPKG_MEMBER_PIECE_COM_REQ request{recipe.piece, count};
  if (recipe.higher) {
    SendAndWait(tagGMPKG_MEMBER_PIECE_HIGHCOM_REQ{request});
  } else {
    SendAndWait(request);
  }
}

void PieceComposePage::onComposed(const tagGMPKG_MEMBER_PIECE_COM_ACK& answer) {
  m_bEffectPlays = true;
  Update();
  auto finish = guarded(this, [this, items = answer.m_oVecShowItem] {
    ItemGotView::ShowWithItems(items);
    StopWaiting();
  });
  auto* const effect =
      dynamic_cast<Skeleton*>(PlaySpine(panel()["Image_Shop_Exchange_Bg2"].Get(),
                                        "uieffect/plane_effect/suipianhecheng/eff_zhanjisuipianhecheng"));
  if (!effect) return finish();
  effect->setLocalZ(100);
  effect->onMovement([effect, finish](MovementEvent event, const std::string&) mutable {
    if (event == MovementEvent::Start) return;
    finish();
    effect->remove();
  });
}
