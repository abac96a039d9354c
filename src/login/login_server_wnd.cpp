/*
 * Fills the server window from the login model: a list of groups, a list of the servers in the
 * chosen group, and two slots for the player's history. InitWnd raises the model's dirty flag; the
 * next update of the visible window lowers it, counts the servers and reloads both lists. The row
 * callbacks read m_oSizes, m_nGroup and s_serverIndex, so these must be set before a reload. A tap
 * on a server stores its id in the model and closes the window.
 */
#include "login/login_server_wnd.h"

#include "base/text.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "ui/kx_scroll_view.h"
#include "ui/message_wnd.h"

using namespace engine;

size_t LoginServerWnd::s_serverIndex = 0;

// With 120 servers, over is 20 and the groups hold 20, 50 and 50. With 100 nothing is over and the
// first group is full too. Without servers there are no groups, so even group 0 gives 0.
size_t ServerGroups::GetSize(size_t group) const {
  const size_t over = servers % kSize;
  if (group >= GetCount()) return 0;
  return group == 0 && over ? over : kSize;
}

// For 120 servers the groups begin at 0, 20 and 70. The group isn't checked here; UpdateRow pairs
// the result with GetSize.
size_t ServerGroups::GetFirst(size_t group) const {
  return group == 0 ? 0 : GetSize(0) + (group - 1) * kSize;
}

// --- The window ---

static KXScrollView* makeList(const Ui& source, const RefPtr<Widget>& row,
                              std::function<void(const Ui& row, size_t index)> update) {
  auto* const list = KXScrollView::createFromScrollView(source);
  if (!list) return nullptr;
  // An empty layout stands in for a missing template, so the list still gets a row object.
  list->setCreateFunc([row] { return row ? row->clone() : RefPtr<Widget>(make<Layout>()); });
  list->setUpdateFunc(
      [update = std::move(update)](Widget* row, uint64_t index) { update(row, size_t(index)); });
  return list;
}

void LoginServerWnd::InitWnd(void*) {
  if (!Load("Login_Server.json")) return;
  const Ui history = m_oRoot["Panel_Server_Head"];
  if (!history) return;
  history.Find(this, {{"Button_CheckBox_%d", m_oHistory, Ui::Hidden}});
  FindWidgets({{"Button_Login_Sever_Return", &LoginServerWnd::OnReturn}});

  m_poServerRow = loadLayout("Common_Sever_List.json");
  m_poGroupRow = m_oRoot["BigServerItem"].As<Widget>();
  // This row is just the pattern for the clones. m_poGroupRow already holds it, so it outlives its
  // removal from the window.
  if (m_poGroupRow) m_poGroupRow->remove();
  m_oServers = makeList(m_oRoot["ScrollView_MyServer"], m_poServerRow,
                        [this](const Ui& row, size_t index) { UpdateRow(row, index); });
  m_oGroups = makeList(m_oRoot["ScrollView_BigServer"], m_poGroupRow,
                       [this](const Ui& row, size_t index) { UpdateGroup(row, index); });
  LoginData::GetInstance()->setLoginServerWndDirty(true);
  setUpdating(true);
}

void LoginServerWnd::update(float) {
  LoginData* const login = LoginData::GetInstance();
  // A hidden window leaves the flag up, so the change is drawn once it is shown.
  if (!isVisible() || !login->getLoginServerWndDirty()) return;
  login->setLoginServerWndDirty(false);
  m_oSizes.servers = login->GetServerList().size();
  s_serverIndex = 0;
  BindHistory();
  refreshSerList(s_serverIndex);
}

void LoginServerWnd::refreshSerList(size_t group) {
  m_nGroup = group;
  if (m_oGroups) {
    m_oGroups->setItemCount(m_oSizes.GetCount());
    m_oGroups->reloadData();
  }
  if (m_oServers) {
    m_oServers->setItemCount(m_oSizes.GetRows(group));
    m_oServers->reloadData(true);
  }
}

void LoginServerWnd::UpdateGroup(const Ui& row, size_t group) {
  // Labels count full groups: with 120 servers group 0 reads 101 to 150, though it holds 20, and
  // group 2 reads 1 to 50.
  const int last = int(m_oSizes.GetLastNumber(group));
  row["Label_Server"].Text(GetStr(1001187, last - int(ServerGroups::kSize) + 1, last));
  row["Image_NewServer"].Show(group == 0);
  row["Image_Select"].Show(group == s_serverIndex);
  row.Tap(guarded(this, [this, group] {
    if (group == s_serverIndex) return;
    log("LoginServerWnd Select Server Click");
    s_serverIndex = group;
    refreshSerList(group);
  }));
}

// --- Servers, two in a row ---

static void BindImgStatus(const Ui& image, int status) {
  image.Show(status >= LoginData::kNew && status <= LoginData::kNotOpenYet);
  if (!image.IsShown()) return;
  image.Image(status == LoginData::kNew   ? "loginscene/sever_new_label.png"
              : status == LoginData::kHot ? "loginscene/login_sever_label_hot.png"
                                          : "loginscene/server_status_weihu.png");
}

void LoginServerWnd::UpdateRow(const Ui& row, size_t index) {
  constexpr int kCells[] = {1000404570, 1000404573};
  const auto& servers = LoginData::GetInstance()->GetServerList();
  for (size_t side = 0; side < 2; ++side) {
    const size_t within = 2 * index + side, at = m_oSizes.GetFirst(m_nGroup) + within;
    // In a group of 25, row 12 covers places 24 and 25, and the right cell is hidden. The second
    // test covers a list that has shrunk since update counted it.
    const bool there = within < m_oSizes.GetSize(m_nGroup) && at < servers.size();
    const Node* const node = row.Get();
    BindServer(node ? node->findByTag(kCells[side]) : nullptr, there ? &servers[at] : nullptr);
  }
}

void LoginServerWnd::BindServer(const Ui& cell, const LoginData::ServerItem* server) {
  cell.Show(server != nullptr);
  if (!server) return;
  cell["Label_Server"].Text(server->name);
  BindImgStatus(cell["Image_Server1_Bg_1"], server->status);
  // The handler keeps its own copy of the id, so it doesn't depend on the item still being in the
  // list when the tap comes.
  cell.Tap(guarded(this, [this, id = server->id] { OnBtnClicked(id); }));
}

void LoginServerWnd::BindHistory() {
  const LoginData& login = *LoginData::GetInstance();
  const auto& history = login.GetHistory();
  for (size_t i = 0; i < std::size(m_oHistory); ++i)
    BindServer(m_oHistory[i], i < history.size() ? login.GetServerByID(history[i]) : nullptr);
}

void LoginServerWnd::OnBtnClicked(const std::string& id) {
  log("LoginServerWnd Select Server Click");
  if (id.empty()) return MessageWnd::CenterMessage(GetStr(4000136));
  LoginData::GetInstance()->setSelectServerID(id);
  Close();
}
