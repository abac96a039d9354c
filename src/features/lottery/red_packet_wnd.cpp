// Red packets, opened one after the other, whose cash buys items.
#include "base/strings.h"
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "engine/layout.h"
#include "engine/skeleton.h"
#include "features/activity/event_wnd.h"
#include "features/common/awaited.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/activity.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/item.h"
#include "tables/item_tables.h"
#include "ui/item_got_view.h"
#include "ui/tip_wnd.h"

using namespace engine;

namespace {
constexpr int64_t kWeek = 7 * 86400;

std::string conditionText(const tagGMPKG_AMS_DATA_ACK& data) {
  const auto texts = DescriptionParts(data.m_oAct);
  if (data.m_oVecJoin.empty()) return texts.empty() ? "" : texts[0];
  const auto opened = size_t(Dword(data.m_oVecJoin[0].m_nCount));
  if (opened >= data.m_oAct.m_oVecRuleCfg.size()) return GetStr(1000375);  // all are opened
  return opened < texts.size() ? texts[opened] : GetStr(1000040);
}

std::string validityText(time_t from, time_t to) {
  const auto part = [](time_t time, int number) {
    std::vector<std::string> parts;
    stringSplit(GetTimeString(time, "%d %d %d"), " ", &parts);
    return parts.size() == 3 ? std::stoi(parts[size_t(number)]) : 0;
  };
  return GetStr(4000230, part(from, 0), part(from, 1), part(from, 2), part(to, 0), part(to, 1), part(to, 2));
}

void showPrize(const Ui& row, Word item, Int count) {
  ShowItem(row["Panel_Duihuan_Icon"], item, count);
  row["Label_Duihuan_Text_item"].Text(ItemName(item));
}

// The first of its data's values is the cash.
class RedPacketWnd : public EventWnd {
 public:
  RedPacketWnd() : EventWnd(EventKind::RedPacket) {}

  void InitWnd(void*) override {
    LoadJsonFile("Major_Hongbao.json");
    BindCloseButton();
    FindWidgets({{"Panel_Hongbao", m_oPanels[0]},
                 {"Panel_Jiangli", m_oPanels[1]},
                 {"Button_Bag", Ui::Hidden, Ui::In{m_oPanels[1]}}});
    m_oTabs.Bind(this, {m_oRoot["CheckBox_Hongbao"], m_oRoot["CheckBox_Jiangli"]}, [this](int) {
      PlayTabSound();
      Redraw();
    });
    const Ui packet = m_oPanels[0]["Panel_hongbao_active"].Tap(this, &RedPacketWnd::Open);
    if (const auto armature = packet ? Armature::create("eff_hongbaotexiao") : nullptr) {
      m_oPanels[0].Get()->setOpacity(255);
      armature->setPosition(m_oPanels[0].Get()->getCenter() - Vec2{0, 80});
      packet.Get()->add(armature);
      m_oArmature = armature.get();
    }
    const Ui list = m_oPanels[1]["ScrollView_Jiangli"];
    m_oOffers.Bind(list, list["Panel_Duihuan_01"]);
    Listen(this, "NC_AMS_HONGBAO", &RedPacketWnd::OnRedPacketCallback);
    Listen(this, "NC_AMS_HONGBAO_EXCHANGE", &RedPacketWnd::OnExchangeCallback);
    Listen(this, "NC_AMS_HONGBAO_REAL", &RedPacketWnd::OnRealCallback);
  }

 private:
  void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) override {
    m_oData = answer;
    Redraw();
    ShowOnce();
  }

  void Redraw() {
    const int64_t seconds = SecondsUntil(m_oData.m_oAct.m_nEndTime);
    const TimeSpan left(seconds);
    m_oRoot["Label_Xianjin_0"].Text(m_oData.m_nValue1);
    m_oRoot["Label_Tianshu"].Text(seconds > 0 ? GetStr(1000467, left.days, left.hours, left.minutes)
                                              : GetStr(4000003));
    ShowOnly(m_oPanels, m_oTabs.Current());
    m_oPanels[0]["Label_Major_Hongbao_Tiaojian"].Text(conditionText(m_oData));
    const auto& offers = m_oData.m_oAct.m_oOp.m_oVecExchangeCfg;
    std::vector<Word> known;
    for (Word i = 0; i < offers.size(); ++i) {
      if (g_oTblItem.Get(offers[i].m_nItem)) known.push_back(i);
    }
    m_oOffers.Show(known.size(), [&](const Ui& row, size_t place) { FillOffer(row, known[place]); });
  }

  void FillOffer(const Ui& row, Word index) {
    const tagGMDT_ACT_EXCHANGE_CFG& offer = m_oData.m_oAct.m_oOp.m_oVecExchangeCfg[index];
    const auto* const made = tables::firstOf(m_oData.m_oVecExchange, &tagGMDT_AMS_EXCHANGE::m_nKey, index);
    const int64_t left = int64_t{offer.m_nLimit} - (made ? made->m_nValue : 0);
    showPrize(row, offer.m_nItem, offer.m_nCount);
    row["AtlasLabel_Jine"].Text(offer.m_nPrice);
    row["Label_Duihuan_Text_Shu"].Text(left);
    row["Button_Duihuan_Up"].Tap([activity = m_nActivity, index, left] {
      if (left < 1) return Toast(2001210);
      SendAndWait(tagGMPKG_AMS_HONGBAO_EXCHANGE_REQ{activity, index});
    });
  }

  void Open() {
    if (m_bOpening || IsSettling(GMPKG_AMS_HONGBAO_REQ)) return;
    SendAndWait(tagGMPKG_AMS_HONGBAO_REQ{{m_nActivity}});
  }

  void OnRedPacketCallback(const tagGMPKG_AMS_HONGBAO_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oData.m_nValue1 = answer.m_nCash;
    m_oData.m_oVecJoin = answer.m_oVecJoin;
    Redraw();
    auto* const armature = m_oArmature.As<Armature>();
    if (!armature) return ItemGotView::ShowWithItems(answer.m_oVecItem);
    m_bOpening = true;
    armature->onMovement([this, prizes = answer.m_oVecItem](MovementEvent event, const std::string&) {
      if (event != MovementEvent::Complete) return;
      m_bOpening = false;
      ItemGotView::ShowWithItems(prizes);
    });
    armature->play("Animation1", 1);
  }

  void OnExchangeCallback(const tagGMPKG_AMS_HONGBAO_EXCHANGE_ACK& answer) {
    m_oData.m_nValue1 = answer.m_nCash;
    m_oData.m_oVecExchange = answer.m_oVecExchange;
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    Redraw();
  }

  // Prizes of the real world, which wait a week beyond the end.
  void OnRealCallback(const tagGMPKG_ITEM_REAL_ACK& answer) {
    constexpr const char* kBagFile = "Major_Hongbao_Bag.json";
    const tagGMDT_ACT& act = m_oData.m_oAct;
    const Ui bag = TipWnd::Get()->ShowTipLayoutFromJsonFile(kBagFile, 0, false);
    bag["Button_Tips_Close"].Tap(TipWnd::Close);
    std::vector<tagGMDT_REAL_ITEM> prizes = answer.m_oVecRealItem;
    std::erase_if(prizes, [&](const auto& won) {
      return won.m_nTime < act.m_nStartTime || !g_oTblItem.Get(won.m_nItem);
    });
    bag["Image_empty"].Show(answer.m_oVecRealItem.empty());
    const auto fresh = loadLayout(kBagFile);  // the tip window's own has lost its row at the first showing
    RowList list;
    list.Bind(bag["ScrollView_Jiangli"].Show(!answer.m_oVecRealItem.empty()),
              Ui(fresh.get())["Panel_Duihuan_01"]);
    list.Show(prizes.size(), [&](const Ui& row, size_t i) {
      showPrize(row, prizes[i].m_nItem, prizes[i].m_nCount);
      row["Label_Duihuan_Text_Cishu"].Text(validityText(prizes[i].m_nTime, act.m_nEndTime + kWeek));
    });
  }

  tagGMPKG_AMS_DATA_ACK m_oData;
  Ui m_oPanels[2], m_oArmature;
  Tabs m_oTabs;
  RowList m_oOffers;
  bool m_bOpening = false;  // the packet plays, and its prizes show at the end
};
}  // namespace

RefPtr<UIBaseWnd> makeRedPacketWnd() { return make<RedPacketWnd>(); }
