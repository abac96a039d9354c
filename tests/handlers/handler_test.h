#pragma once
#include "engine/widget.h"
#include "net/dispatch.h"
#include "net/notification.h"
#include "support/model.h"
#include "support/screen.h"
#include "tables/base_tables.h"
#include "ui/message_wnd.h"

// A player whose packets the test makes up, and whoever listens to the game's notices.
struct HandlerTest : ModelTest, Screen {
  static constexpr Word kPlane = 7, kItem = 1001;

  HandlerTest() {
    player.m_strRoleName = "Ann";
    player.m_nGold = player.m_nDiamond = 1;
    player.m_oVecItems = {item(3, 5)};
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = kPlane, .m_nLevel = 2});
    requests.take();
  }
  ~HandlerTest() override { KXNotification::GetInstance()->RemoveAllNotifications(listener.get()); }

  static tagGMDT_ITEM item(Word slot, Word count) {
    return {.m_nSlot = slot, .m_nItem = kItem, .m_nKind = 1, .m_nCount = count};
  }
  static tagGMDT_ITEM_CHANGE change(Word count) { return {.m_oVecItems = {item(3, count)}}; }
  int items() const { return int(player.GetItemCountByID(kItem)); }

  // The packet arrives, filled by the function.
  template <class Packet>
  void arrive(void (*filled)(Packet&)) {
    Packet packet;
    filled(packet);
    ProcGameServerProto(Packet::kId, &packet);
  }
  void listen(const std::string& name) {
    KXNotification::GetInstance()->BindNotification(listener.get(), name, [this](const Notice& notice) {
      const auto number = reinterpret_cast<intptr_t>(notice.data);
      heard += notice.name + (number == 0 ? "" : number < 100 ? ":" + std::to_string(number) : "+") + " ";
    });
  }

  engine::RefPtr<engine::Ref> listener = engine::make<engine::Node>();
  std::string heard;  // "NAME" without data, "NAME:2" with a number, "NAME+" with the record
};
