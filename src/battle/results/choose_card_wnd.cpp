/*
 * Lets the player turn cards for rewards after a battle. A tap on a card, or a touch of the
 * background that picks one at random, sends a request; the server's answer names the item, and
 * the card shows it. Once no pick is left, the other cards show what remains in the pool and the
 * confirm button appears. m_nLeft and m_bAsking together decide whether a touch counts.
 */
#include "battle/results/choose_card_wnd.h"

#include <algorithm>
#include <cstdlib>

#include "base/text.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/sound.h"
#include "net/notification.h"
#include "net/packets/campaign.h"
#include "ui/item_object.h"
#include "ui/motions.h"

using namespace engine;

static Ui AddSide(const Ui& card, const char* file, int z) {
  const RefPtr<Widget> side = card ? loadLayout(file) : RefPtr<Widget>();
  if (!side) return {};
  side->setTouchEnabled(false);
  side->setAnchor(0.5f, 0.5f);
  side->setPosition(card.Get()->getCenter());
  card.Get()->add(side, z);
  return side.get();
}

// The back vanishes just when both are seen from the edge.
static void ChangeCard(const Ui& back, const Ui& face, float seconds, float delay) {
  // The face starts turned away and comes round to 0. In a turn of 0.5 seconds it passes the edge
  // at 0.25, the same moment at which the back has turned its 90 degrees and hides.
  if (face) face.Get()->setRotation3D({0, -180, 0});
  Run(back, sequence({wait(delay), rotateBy3D(seconds / 2, {0, 90, 0}), show(false)}));
  Run(face, sequence({wait(delay), rotateBy3D(seconds, {0, 180, 0})}));
  sound().playEffect("audio/battle/effect/turn_card.mp3");
}

void ChooseCardWnd::InitWnd(void*) {
  LoadOverBattle("Battle_Checkpoint_Card.json");
  FindWidgets({{"Panel_Icon_Shape_Card%d", m_oCards, &ChooseCardWnd::OnTouchOfCard},
               {"Button_Tips_Confirm", m_oConfirm, &ChooseCardWnd::SureClick, Ui::Hidden},
               {"Label_Vip", m_oPicksLeft, Ui::Hidden}});
  if (auto* background = m_oRoot.Touchable().As<Widget>())
    background->onTouch([this](Widget*, TouchPhase) { PickAny(); });
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT", [this](const Notice&) {
    m_bAsking = false;  // its answer is lost
    m_oConfirm.Show();
  });
  for (int i = 0; i < kCards; ++i) {
    m_oBacks[i] = AddSide(m_oCards[i], "Common_Icon_Shape_CardBack.json", 0);
    m_oBacks[i]["Image_Tongguan_Card"].Touchable(false);
  }
}

void ChooseCardWnd::SetFirstReward(bool extraPick) {
  if (!extraPick || m_nPicks > 1) return;
  m_nLeft = ++m_nPicks;
  ShowPicksLeft();
  BlinkForever(m_oPicksLeft.Show(), 0.5f);
}

void ChooseCardWnd::ShowPicksLeft() { m_oPicksLeft.Text(GetStr(2003983, m_nLeft)); }

void ChooseCardWnd::PickAny() {
  // Starts at a random card and goes round to the first that is not turned yet, so turned cards do
  // not waste the touch.
  const int first = std::rand() % kCards;
  for (int i = 0; i < kCards; ++i) {
    if (const int card = (first + i) % kCards; !m_bTurned[card]) return OnTouchOfCard(card);
  }
}

void ChooseCardWnd::OnTouchOfCard(int card) {
  BattleNetCtrl* const net = CoreManager::GetInstance()->GetNet();
  // One request at a time: m_bAsking stays set until the answer or a reconnect clears it, so quick
  // taps cannot draw twice.
  if (m_bTurned[card] || m_nLeft == 0 || m_bAsking || !net) return;
  if (m_nLeft == 1) after(1, [this] { m_oConfirm.Show(); });  // also if no answer comes
  log("The Touch Card id is %d", card + 1);
  m_bAsking = true;
  net->TrySend(tagGMPKG_CAMP_DRAWREWARD_REQ(), guarded(this, [this, card](void* answer) {
                 ChooseCallBack(card, *static_cast<const tagGMPKG_CAMP_DRAWREWARD_ACK*>(answer));
               }));
}

void ChooseCardWnd::ChooseCallBack(int card, const tagGMPKG_CAMP_DRAWREWARD_ACK& answer) {
  log("Choose Card Error %d", answer.m_nResult);
  m_bAsking = false;
  // Zero stands for a refused or empty answer, which thus ends the picking; a good one sets the
  // count again below, such as 2 picks less 1 drawn.
  m_nLeft = 0;
  if (answer.m_nResult == 0 && !answer.m_oOk.m_oVecItem.empty()) {
    const tagGMDT_ITEM_COUNT& item = answer.m_oOk.m_oVecItem.front();
    const auto drawn = std::ranges::find_if(m_oVecPool, [&](const tagGMDT_ITEM_COUNT& other) {
      return other.m_nItem == item.m_nItem && other.m_nCount == item.m_nCount;
    });
    // Takes out a single match, so a second equal reward in the pool is still there for another
    // card.
    if (drawn != m_oVecPool.end()) m_oVecPool.erase(drawn);
    m_nLeft = std::max(m_nPicks - answer.m_oOk.m_nDrawn, 0);
    log("Left Choose Count is %d", m_nLeft);
    Reveal(card, item, true);
  }
  ShowPicksLeft();
  if (m_nLeft > 0) return;
  RevealRest();
  after(1, [this] { m_oConfirm.Show(); });
}

void ChooseCardWnd::Reveal(int card, const tagGMDT_ITEM_COUNT& item, bool picked) {
  if (std::exchange(m_bTurned[card], true)) return;
  const Ui face = AddSide(m_oCards[card], "Common_Icon_Shape_CardFor.json", -1);
  const auto* const row = g_oTblItem.Get(item.m_nItem);
  face["Label_Card_Name"].Text("%s*%d", row ? row->Name : "", item.m_nCount);
  face["Image_Card_Bg"].Image(picked ? "common/checkpoint_tongguan_card_front.png"
                                     : "common/checkpoint_tongguan_card_back.png");
  if (ItemObject* icon = ItemObject::PutInto(face["Panel_Card_Icon"])) icon->UpdateItemByItemId(item.m_nItem);
  // The others wait 0.5 seconds, the time that the picked card takes to turn.
  ChangeCard(m_oBacks[card], face, picked ? 0.5f : 0.3f, picked ? 0 : 0.5f);
}

// Cards that the pool has nothing for stay as they lie.
void ChooseCardWnd::RevealRest() {
  size_t next = 0;
  for (int card = 0; card < kCards && next < m_oVecPool.size(); ++card) {
    if (!m_bTurned[card]) Reveal(card, m_oVecPool[next++], false);
  }
  m_oVecPool.clear();
}

void ChooseCardWnd::SureClick() {
  m_oConfirm.Hide().Touchable(false);
  // The button can appear while a pick is still open, after a reconnect or a missing answer. Then
  // the rest is shown for 3 seconds before the window closes, and the zero left behind blocks
  // further picks.
  if (std::exchange(m_nLeft, 0) == 0) return Close(Won);
  RevealRest();
  after(3, [this] { Close(Won); });
}
