#include "features/leader/rename.h"

#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/player.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/layout_helpers.h"

static constexpr Word kRenameCard = 5500;
static constexpr const char* kFile = "Major_gaiming.json";

static engine::TextField* nameField() {
  return CommonWnd::Get()->GetLayoutByJsonName(kFile)["TextField_newname"].As<engine::TextField>();
}

// The server judges the name.
static void onConfirm() {
  if (GetItemCountById(kRenameCard) == 0) return Toast(4000218);
  if (!nameField()) return;
  tagGMPKG_ROLE_RENAME_REQ request;
  const std::string name = nameField()->getString();
  if (name.size() >= decltype(request.m_strRoleName)::kLimit) return Toast(1000554);
  request.m_strRoleName = name;
  SendAndWait(request);
}

void OnRenameClick() {
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(kFile, onConfirm);
  if (nameField()) ReplaceTextFieldFunction(nameField());
  layout["Label_yongyou"].Text(HeldOfNeeded(GetItemCountById(kRenameCard), 1));
}
