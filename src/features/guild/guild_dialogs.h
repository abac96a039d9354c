#pragma once
#include <optional>
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/guild/guild_common.h"
#include "net/records/item.h"

// One guild of the search, before the player applies to it.
class GuildApplyInfoWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void SetGuildIndex(int index) { m_nIndex = index; }

 private:
  int m_nIndex = 0;
  std::optional<DInt64> m_nGuild;  // the one shown: the list may change meanwhile
};

class GuildCreateWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;

 private:
  void OnCreateClicked();
};

class GuildNewsWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override { guild().setGuildNewsDirty(true); }
  void update(float dt) override;

 private:
  RowList m_oRows;
};

// The applications in a window of their own. The switch is sent with the next level, or at the end.
class GuildAuditWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void Leave(bool closed) override;
  void setEnabled(bool enabled) override;
  void update(float dt) override;

 private:
  GuildAuditPanel m_oAudit;
  tagGMDT_GUILD_INFO m_oBefore;  // the guild when the window was enabled
};

// The day's red packets, opened one after the other.
class GuildRedPocketWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;

 private:
  void OnTouchRedPoint();
  void open();
  void PlayRedPocketAnimation(const std::vector<tagGMDT_ITEM_COUNT>& items);

  Ui m_oPacket;
  bool m_bOpening = false;  // the animation plays
};
