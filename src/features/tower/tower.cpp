#include "features/tower/tower.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "battle/results/after_battle.h"
#include "engine/log.h"
#include "features/common/awaited.h"
#include "features/common/shortcuts.h"
#include "net/packets/tower.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/scene_manager.h"

namespace {

// A request and its answer, in either tower.
template <class BossRequest, class BossAnswer, class YuanLiRequest, class YuanLiAnswer>
struct Twins {
  template <class Send>
  static void Ask(bool yuanLi, Byte body, const Send& send, const auto& then) {
    const auto ask = [&]<class Answer>(auto request) {
      auto& field = FieldOf(request);
      field = body;
      send(request, [then = then](void* answer) mutable { then(*static_cast<const Answer*>(answer)); });
    };
    if (yuanLi) return ask.template operator()<YuanLiAnswer>(YuanLiRequest());
    ask.template operator()<BossAnswer>(BossRequest());
  }

 private:
  static Byte& FieldOf(auto& request) {
    auto& [field] = request;
    return field;
  }
};

using Bag = Twins<tagGMPKG_BOSSTOWER_BAG_REQ, tagGMPKG_BOSSTOWER_BAG_ACK, tagGMPKG_YUANLITOWER_BAG_REQ,
                  tagGMPKG_YUANLITOWER_BAG_ACK>;
using Explore = Twins<tagGMPKG_BOSSTOWER_EXPLORE_REQ, tagGMPKG_BOSSTOWER_EXPLORE_ACK,
                      tagGMPKG_YUANLITOWER_EXPLORE_REQ, tagGMPKG_YUANLITOWER_EXPLORE_ACK>;
using Reward = Twins<tagGMPKG_BOSSTOWER_GETREWARD_REQ, tagGMPKG_BOSSTOWER_GETREWARD_ACK,
                     tagGMPKG_YUANLITOWER_GETREWARD_REQ, tagGMPKG_YUANLITOWER_GETREWARD_ACK>;
using Buff = Twins<tagGMPKG_BOSSTOWER_REFRESH_BUFF_REQ, tagGMPKG_BOSSTOWER_REFRESH_BUFF_ACK,
                   tagGMPKG_YUANLITOWER_REFRESH_BUFF_REQ, tagGMPKG_YUANLITOWER_REFRESH_BUFF_ACK>;
using Start = Twins<tagGMPKG_BOSSTOWER_START_BATTLE_REQ, tagGMPKG_BOSSTOWER_START_BATTLE_ACK,
                    tagGMPKG_YUANLITOWER_START_BATTLE_REQ, tagGMPKG_YUANLITOWER_START_BATTLE_ACK>;
using End = Twins<tagGMPKG_BOSSTOWER_ENDBATTLE_REQ, tagGMPKG_BOSSTOWER_ENDBATTLE_ACK,
                  tagGMPKG_YUANLITOWER_ENDBATTLE_REQ, tagGMPKG_YUANLITOWER_ENDBATTLE_ACK>;
using Sweeping = Twins<tagGMPKG_BOSSTOWER_SAODANG_REQ, tagGMPKG_BOSSTOWER_SAODANG_ACK,
                       tagGMPKG_YUANLITOWER_SAODANG_REQ, tagGMPKG_YUANLITOWER_SAODANG_ACK>;
using NextFloor = Twins<tagGMPKG_BOSSTOWER_NEXTFLOOR_REQ, tagGMPKG_BOSSTOWER_NEXTFLOOR_ACK,
                        tagGMPKG_YUANLITOWER_NEXTFLOOR_REQ, tagGMPKG_YUANLITOWER_NEXTFLOOR_ACK>;
using Restart = Twins<tagGMPKG_BOSSTOWER_RESET_REQ, tagGMPKG_BOSSTOWER_RESET_ACK,
                      tagGMPKG_YUANLITOWER_RESET_REQ, tagGMPKG_YUANLITOWER_RESET_ACK>;
using Chests = Twins<tagGMPKG_BOSSTOWER_MTBOX_BUY_REQ, tagGMPKG_BOSSTOWER_MTBOX_BUY_ACK,
                     tagGMPKG_YUANLITOWER_MTBOX_BUY_REQ, tagGMPKG_YUANLITOWER_MTBOX_BUY_ACK>;

// No step is taken twice: its second answer would find nobody to move the tower on.
constexpr auto kSend = [](const auto& request, NetCtrl::Answer then) {
  const Word id = request.kId;
  const bool step = id != GMPKG_BOSSTOWER_BAG_REQ && id != GMPKG_YUANLITOWER_BAG_REQ;
  if (!step || !IsAwaited(id)) NetCtrl::GetInstance()->Send(request, std::move(then));
};

void Call(const Tower::Done& done) {
  if (done) done();
}

}  // namespace

// --- Questions ---

const tagGMDT_BOSSTOWER_CAMP* Tower::FindCamp() const {
  const size_t index = size_t(m_oBag.m_nPosition) - 1;
  return index < m_oBag.m_oVecCamps.size() ? &m_oBag.m_oVecCamps[index] : nullptr;
}

Tower::Camp Tower::GetCamp() const {
  if (IsCleared()) return kCleared;
  const auto* const camp = FindCamp();
  if (!camp || camp->m_nState == 0) return kUnexplored;
  return camp->m_nStage != 0 ? kMonster : kChest;
}

Word Tower::GetStage() const { return FindCamp() ? FindCamp()->m_nStage : Word(0); }

// The boss tower's column holds for both.
int Tower::GetResetsAllowed() const {
  const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
  return rights ? rights->BossTowerReset : 0;
}

int Tower::GetResetsLeft() const { return std::max(GetResetsAllowed() - m_oBag.m_nReset, 0); }

bool Tower::HasAchievementRedPoint() const {
  return player().m_oStatFlags.m_nFlag[m_oKind.achievementFlag] != 0;
}

// --- Requests ---

template <class Exchange, class Then>
void Tower::Ask(Byte body, Then then, Done refused) {
  Exchange::Ask(m_oKind.yuanLi, body, kSend, engine::guarded(this, [then, refused](const auto& answer) {
                  if (answer.m_nResult == 0) {
                    then(answer);
                  } else {
                    ErrorWarning(answer.m_nResult);
                    Call(refused);
                  }
                }));
}

void Tower::SetBag(const tagGMDT_BOSSTOWER_BAG& bag) {
  m_oBag = bag;
  player().m_oStatFlags.m_nFlag[m_oKind.resetFlag] = GetResetsLeft() > 0;
  OnBag();
  Post(kBagNotice);
}

void Tower::MoveOn(const auto& step) {
  m_oBag.m_nPosition = step.m_nPosition;
  m_oBag.m_nBuff = step.m_nBuff;
  m_oBag.m_nRefreshed = step.m_nRefreshed;
}

static void CloseWnd(Dialog_Type type) {
  if (UIBaseWnd* wnd = FindWnd(type)) {
    if (home().IsOpen(wnd)) {
      home().PopToDialogNext(type);
    } else {
      RemoveWnd(wnd);
    }
  }
}

void Tower::UpdateBagFromSvr(Done done) {
  const auto take = [this, done](const auto& answer) {
    SetBag(answer.m_oTowerBag);
    Call(done);
  };
  Ask<Bag>(0, take, [type = m_oKind.mainWnd] { CloseWnd(type); });
}

void Tower::StartSearching(Done done, Done refused) {
  const auto take = [this, done](const auto& answer) {
    MoveOn(answer.m_oOk);
    if (FindCamp()) m_oBag.m_oVecCamps[m_oBag.m_nPosition - 1u].m_nState = answer.m_oOk.m_nState;
    Call(done);
  };
  Ask<Explore>(m_oBag.m_nPosition, take, std::move(refused));
}

void Tower::OpenChest(std::function<void(const Items&)> done, Done refused) {
  const auto take = [this, done](const auto& answer) {
    MoveOn(answer.m_oOk);
    done(answer.m_oOk.m_oVecRewardItem);
  };
  Ask<Reward>(m_oBag.m_nPosition, take, std::move(refused));
}

void Tower::RefreshBuff(Done done) {
  Ask<Buff>(0, [this, done](const auto& answer) {
    m_oBag.m_nBuff = answer.m_oOk.m_nBuff;
    m_oBag.m_nRefreshed = answer.m_oOk.m_nRefreshed;
    Call(done);
  });
}

void Tower::Sweep(std::function<void(const SweptCamps&)> done, Done refused) {
  const auto take = [this, done](const auto& answer) {
    MoveOn(answer.m_oOk);
    OnFloorChanged();
    done(answer.m_oOk.m_oVecCamps);
  };
  Ask<Sweeping>(0, take, std::move(refused));
}

void Tower::EnterNextLevel(Done done) {
  Ask<NextFloor>(0, [this, done](const auto& answer) {
    MoveOn(answer.m_oOk);
    m_oBag.m_nFloor = answer.m_oOk.m_nFloor;
    m_oBag.m_oVecCamps = answer.m_oOk.m_oVecCamps;
    // Only the server knows whether the chests' prices begin anew.
    Ask<Bag>(0, [this](const auto& state) { m_oBag.m_nBought = state.m_oTowerBag.m_nBought; });
    OnFloorChanged();
    Call(done);
  });
}

void Tower::ResetAll(Done done) {
  Ask<Restart>(0, [this, done](const auto& answer) {
    tagGMDT_BOSSTOWER_BAG bag = answer.m_oOk.m_oBag;
    bag.m_nReset = answer.m_oOk.m_nReset;
    SetBag(bag);
    Call(done);
  });
}

// The packet's handler does all the rest.
void Tower::BuyChests(Byte count) {
  Chests::Ask(m_oKind.yuanLi, count, kSend, [](const auto&) {});
}

// --- The battle ---

void Tower::StartBattle(Done refused) {
  Ask<Start>(
      m_oBag.m_nPosition, [this](const auto& answer) { BeginBattle(answer.m_oOk); }, std::move(refused));
}

static void AddBuff(tagGMDT_PROP_BAG& props, const TowerBuff& buff) {
  for (const tagSTblBattleAttrValue& attribute : buff.attributes) {
    auto* prop = tables::firstOf(props.m_oVecProps, &tagGMDT_PROP::m_nProp, attribute.AttrID);
    if (!prop) prop = &props.m_oVecProps.emplace_back(tagGMDT_PROP{attribute.AttrID, 0});
    prop->m_nValue = Int(std::clamp<double>(prop->m_nValue + attribute.Value, INT32_MIN, INT32_MAX));
  }
}

void Tower::BeginBattle(const tagGMDT_BOSSTOWER_START_BATTLE_OK& start) {
  const auto floor = GetFloor();
  if (!floor) return QuitBattle(AfterBattle::Won);
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  const TowerBuff buff = floor->GetBuff(m_oBag.m_nBuff);
  tagGMDT_PROP_BAG props = start.m_oPropBag;
  AddBuff(props, buff);
  BattleData& battle = *BattleData::GetInstance();
  battle.setSeed(start.m_nSeed);
  battle.SetPropBag(props);
  battle.setAOEResistNum(buff.aoeResist);
  battle.setCampaignID(GetStage());
  SetUpBattle(battle, *floor);
}

void Tower::EndBattle() {
  constexpr Byte won = 1;
  const auto send = [](const auto& request, NetCtrl::Answer then) {
    if (BattleNetCtrl* net = CoreManager::GetInstance()->GetNet())
      return net->TrySend(request, std::move(then));
    kSend(request, std::move(then));
  };
  End::Ask(m_oKind.yuanLi, won, send, engine::guarded(this, [this](const auto& answer) {
             OnBattleEnded(answer.m_nResult, answer.m_oOk);
           }));
}

void Tower::OnBattleEnded(Int result, const tagGMDT_BOSSTOWER_ENDBATTLE_OK& end) {
  constexpr Int notBelieved = 400;
  constexpr Byte afterRefusal = 3;
  const auto leave = engine::guarded(this, [this] { QuitBattle(AfterBattle::Won); });
  if (result == notBelieved) return AfterBattle::TellAndLeave(1000563, leave);
  if (result != 0) {
    engine::log("Battle Over Net Callback Not Success .Error Code is : %d", result);
    return QuitBattle(afterRefusal);
  }
  MoveOn(end);
  m_oBattleReward = end.m_oVecRewardItem;
  QuitBattle(AfterBattle::Won);
}

void Tower::QuitBattle(Byte reason) {
  NetCtrl& net = *NetCtrl::GetInstance();
  if (m_oKind.yuanLi) {
    net.Send(tagGMPKG_YUANLITOWER_QUITBATTLE_REQ{{reason}});
  } else {
    net.Send(tagGMPKG_BOSSTOWER_QUITBATTLE_REQ{{reason}});
  }
  AfterBattle::GoHome();
}
