#include "features/chat/chat_wnd.h"

#include "engine/layout.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/friends/friends_data.h"
#include "net/packets/chat.h"
#include "net/packets/friend.h"
#include "tables/base_tables.h"
#include "ui/layout_helpers.h"

using namespace engine;

namespace {
constexpr const char *kRowFile = "Common_Icon_Shope_Chat_Interface.json", *kField = "TextField_Chat_Content";
constexpr float kScrollSeconds = 0.3f;

ChatData& chat() { return *ChatData::GetInstance(); }
bool isPrivate() { return chat().getCurChannel() == ChatData::kPrivate; }
}  // namespace

void ChatWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Chat_Root.json");
  if (!m_oRoot) return;
  const Ui bottom = m_oRoot["Panel_Main_Root_Bottom"];
  bottom["Button_Fanhui"].Tap([] { home().PopTopDialog(); });
  bottom["Button_Common_Bottom_Friend"].Tap([] { OpenDialog(kDialogFriends); });
  BindExtraLayout();
  initBodyLayout();
}

void ChatWnd::initBodyLayout() {
  const auto layout = loadLayout("Normal_Chat_Interface.json");
  if (Node* const host = m_oRoot["Panel_Edit"].Get()) host->add(layout);
  const Ui body = layout.get();
  body.Find(this, {{"Panel_Chat_Content1", m_oPublicInput},
                   {"Panel_Chat_Content2", m_oPrivateInput},
                   {"Image_Selected_Player", m_oPickerButton, &ChatWnd::onPicker},
                   {"Label_Friend_Name", m_oPartner},
                   {"Panel_Select_Friend", m_oPicker, Ui::Hidden}});
  m_oTabs.Bind(this, body, "CheckBox_Common_Tab%d", 3, [this](int tab) { onTab(tab); });
  m_oPublic.Bind(body["ScrollView_Chat_List"], loadLayout(kRowFile).get());
  m_oPrivate.Bind(body["ScrollView_Chat_PrivateChat"], loadLayout(kRowFile).get());
  const Ui friends = m_oPicker["ScrollView_Menu_List"];
  m_oFriends.Bind(friends, friends["Panel_Name_Bg"]);
  for (const Ui& input : {m_oPublicInput, m_oPrivateInput}) {
    ReplaceTextFieldFunction(input[kField].As<TextField>());
    input["Button_Send"].Tap([this, input] { onSend(input); });
  }
  if (auto* const field = m_oPublicInput[kField].As<TextField>())
    field->setMaxLength(int(field->getContentSize().width));
}

void ChatWnd::UpdateWnd() {
  sendOpenRequest();
  setUpdating(true);
  setCheckBoxStatue(chat().getCurChannel());
  refreshFriendListLayout();
}

void ChatWnd::update(float) {
  if (chat().getChatListRefresh() && !isPrivate()) updatePublicChatLayout();
  chat().setChatListRefresh(false);
  if (chat().getChatSendSuccess() && m_oWhispered) {
    chat().PushPrivateChatMsg(*std::exchange(m_oWhispered, {}));
    if (isPrivate()) updatePrivateChatLayout();
  }
  chat().setChatSendSuccess(false);
}

void ChatWnd::Leave(bool closed) {
  if (!closed) return;
  setUpdating(false);
  Send(tagGMPKG_CHAT_CLOSE_RPT{chat().getCurChannel()});
}

// --- Channels ---

void ChatWnd::sendOpenRequest() { Send(tagGMPKG_CHAT_OPEN_REQ{chat().getCurChannel()}); }

void ChatWnd::onTab(int tab) {
  PlayTabSound();
  const Byte channel = Byte(tab + 1);
  if (channel == ChatData::kGuild && player().m_oGuildBag.m_nState != 1) {
    m_oTabs.Select(m_oTabs.Previous());
    return Toast(22001);
  }
  setCheckBoxStatue(channel);
  if (!isPrivate()) sendOpenRequest();
  m_oPicker.Hide();
}

void ChatWnd::setCheckBoxStatue(Byte channel) {
  const bool open = channel == ChatData::kWorld || channel == ChatData::kGuild;
  chat().setCurChannel(open ? channel : Byte{ChatData::kPrivate});
  m_oTabs.Select(chat().getCurChannel() - 1);
  for (const Ui& part : {m_oPublic.View(), m_oPublicInput}) part.Show(open);
  for (const Ui& part : {m_oPrivate.View(), m_oPrivateInput, m_oPickerButton}) part.Show(!open);
  if (open) {
    chat().setPartner({});
    return updatePublicChatLayout();
  }
  const auto& friends = FriendsData::GetInstance()->m_oVecFriends;
  if (chat().getPartner().empty() && !friends.empty()) chat().setPartner(friends.front().m_strRoleName);
  showPartner();
  updatePrivateChatLayout();
}

void ChatWnd::showRedPoints() {
  RedPointOf(m_oTabs[0]).Show(chat().HasUnread(ChatData::kWorld));
  RedPointOf(m_oTabs[1]).Show(chat().HasUnread(ChatData::kGuild));
  RedPointOf(m_oTabs[2]).Show(chat().HasUnseenPrivateMsg());
}

bool ChatWnd::PushNewPrivateMsg() {
  if (isPrivate())
    updatePrivateChatLayout();
  else
    RedPointOf(m_oTabs[2]).Show();
  return isPrivate();
}

// --- Rows ---

static Size sizeOf(const Ui& widget) { return widget ? widget.Get()->getContentSize() : Size(); }

static Ui showContent(const Ui& row, const std::string& text) {
  const Ui content = row["Label_Chat_Content"];
  if (auto* const label = content.As<Text>())
    label->setWrapWidth(sizeOf(row["Image_Chat_Content_Bg"]).width - 20);
  return content.Text(text).Show();
}

static void setHeight(const Ui& row, const Ui& heading, float height) {
  row.Get()->setContentSize({sizeOf(row).width, height});
  if (heading) heading.Get()->setPositionY(height - sizeOf(heading).height);
}

static void placeLevelBehind(const Ui& name, const Ui& badge, const Ui& level) {
  if (!name || !badge || !level) return;
  const float half = sizeOf(badge).width / 2,
              x = name.Get()->getPosition().x + sizeOf(name).width + 20 + half;
  badge.Get()->setPositionX(x);
  level.Get()->setPositionX(x + half + 1);
}

static void setItemLayoutData(const Ui& row, const tagGMDT_CHAT_MSG& message) {
  const std::string speaker = message.m_strSpeakerRoleName;
  row["Panel_Name_Title2"].Hide();
  const Ui heading = row["Panel_Name_Title1"].Show(), content = showContent(row, message.m_strMsg);
  const Ui name = heading["Label_Name"].Text(speaker).Tap([speaker] { ShowPlayerCard(speaker); });
  heading["Label_Title"].Text("【指导员】").Show(message.m_nInstructorFlag != 0);
  if (speaker == player().m_strRoleName) {
    for (const Ui& label : {name, content}) label.Color({255, 222, 153});
  }
  placeLevelBehind(name, heading["Image_Level"], heading["AtlasLabel_Level_Grade"].Text(message.m_nLevel));
  setHeight(row, heading, sizeOf(content).height + 50);
}

void ChatWnd::setItemLayoutDataPrivate(const Ui& row, const GMDT_CHAT_MSG_COMMON& message) {
  const std::string speaker = message.m_strSpeakerName, me = GetStr(1000241);
  const bool own = speaker == player().m_strRoleName;
  for (const char* part : {"Label_Name", "Label_Title", "Image_Level", "AtlasLabel_Level_Grade"})
    row["Panel_Name_Title1"][part].Hide();
  const Ui heading = row["Panel_Name_Title2"].Show(), background = row["Image_Chat_Content_Bg"].Hide();
  heading["Label_Player_Name1"].Text(own ? me : speaker);
  heading["Label_Player_Name2"].Text(own ? message.m_strTargetName : me);
  heading["Button_Reply Message"].Show(!own).Tap([this, speaker] { choosePartner(speaker); });
  showContent(row, message.m_strMsg);
  setHeight(row, heading, sizeOf(background).height + sizeOf(heading).height + 10);
}

void ChatWnd::updatePublicChatLayout() {
  const auto& messages = chat().GetChatMsg(chat().getCurChannel());
  chat().MarkRead(chat().getCurChannel());
  showRedPoints();
  m_oPublic.Clear();  // the player's own rows keep their colour
  m_oPublic.Show(messages.size(), [&](const Ui& row, size_t i) { setItemLayoutData(row, messages[i]); });
  m_oPublic.ScrollTo(messages.size(), kScrollSeconds);
}

void ChatWnd::PushNewPublicMsg(Byte channel) {
  const auto& messages = chat().GetChatMsg(channel);
  if (channel != chat().getCurChannel() || messages.empty()) return showRedPoints();
  chat().MarkRead(channel);
  showRedPoints();
  while (m_oPublic.size() >= messages.size()) m_oPublic.Remove(0);
  if (const Ui row = m_oPublic.Add()) setItemLayoutData(row, messages.back());
  m_oPublic.Fit();
  m_oPublic.ScrollTo(m_oPublic.size(), kScrollSeconds);
}

void ChatWnd::updatePrivateChatLayout() {
  const auto& messages = chat().GetPrivateMsg();
  chat().ReleaseNewPrivateMsg();
  showRedPoints();
  m_oPrivate.Show(messages.size(),
                  [&](const Ui& row, size_t i) { setItemLayoutDataPrivate(row, messages[i]); });
  m_oPrivate.ScrollTo(messages.size(), kScrollSeconds);
}

// --- The partner ---

void ChatWnd::onPicker() {
  if (!m_oPicker.Show(!m_oPicker.IsShown()).IsShown()) return;
  refreshFriendListLayout();
  SendAndWait(tagGMPKG_FRIEND_LIST_REQ{});
}

void ChatWnd::refreshFriendListLayout() {
  const auto& friends = FriendsData::GetInstance()->m_oVecFriends;
  m_oFriends.Show(friends.size(), [&](const Ui& row, size_t i) {
    const std::string name = friends[i].m_strRoleName;
    row["Label_Name"].Text(name);
    RedPointOf(row).Show(chat().CheckNewPrivateMsgPlayer(name));
    row.Tap([this, name] { choosePartner(name); });
  });
}

void ChatWnd::choosePartner(const std::string& name) {
  chat().setPartner(name);
  showPartner();
  m_oPrivateInput[kField].Text("");
  m_oPicker.Hide();
}

void ChatWnd::showPartner() {
  const std::string& name = chat().getPartner();
  chat().CompareNewPrivateMsgPlayer(name);
  if (std::exchange(m_strAddressee, name) != name) m_oPrivateInput[kField].Text("");
  m_oPartner.Text(name.empty() ? GetStr(1000240) : name);
}

// --- Sending ---

static std::optional<std::string> objectionTo(const std::string& text) {
  constexpr size_t kMostBytes = 127;
  const auto* const gate = g_oTblSystem.Get(kSystemWorldChat);
  if (isPrivate() && chat().getPartner().empty()) return GetStr(1000264);
  if (text.size() > kMostBytes) return GetStr(1000263);
  if (text.empty()) return GetStr(1000258);
  if (gate && player().m_nLevel < gate->OpenLevel) return GetStr(1000259, gate->OpenLevel);
  if (isPrivate() && chat().getPartner() == player().m_strRoleName) return GetStr(1000532);
  return {};
}

void ChatWnd::onSend(const Ui& input) {
  const auto* const field = input[kField].As<TextField>();
  const std::string text = field ? field->getString() : "";
  if (const auto objection = objectionTo(text)) return Toast(*objection);
  const std::string& partner = chat().getPartner();
  m_oWhispered.reset();
  if (isPrivate()) m_oWhispered = {text, player().m_strRoleName, partner, player().m_nLevel};
  Ask(this, tagGMPKG_CHAT_REQ{chat().getCurChannel(), partner, text},
      [this, input](const tagGMPKG_CHAT_ACK& answer) {
        if (answer.m_nResult == 0) input[kField].Text("");
        coolDown(input["Button_Send"], 3);
      });
}

void ChatWnd::coolDown(const Ui& button, int stepsLeft) {
  button.Gray(stepsLeft > 0).Touchable(stepsLeft == 0);
  if (stepsLeft == 0) {
    button.Text(GetStr(1000257));
    return;
  }
  button.Text(stepsLeft == 3 ? GetStr(1000246) : std::to_string(stepsLeft) + GetStr(1000244));
  after(1.2f, [this, button, stepsLeft] { coolDown(button, stepsLeft - 1); });
}

RefPtr<UIBaseWnd> makeChatWnd() { return make<ChatWnd>(); }
