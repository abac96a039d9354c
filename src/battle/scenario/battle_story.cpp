/*
 * Plays the rows of a story table one by one, driven by touches. InitStory turns the rows into
 * m_oVecLine and builds the dim layer; Show then takes a line off the front and builds its nodes,
 * and TouchNext decides what a touch means. A talk line runs through a chain of animation
 * callbacks from ShowDialog to _CreateDialogText, with m_bBusy set all the way. The steps find
 * each other's nodes by their names under m_poRoot, such as "topbg".
 */
#include "battle/scenario/battle_story.h"

#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/sprite.h"
#include "engine/widget.h"
#include "model/player.h"
#include "tables/battle_tables.h"
#include "ui/ui_actions.h"

using namespace engine;

static Size Window() { return director().getDesignSize(); }
static std::string Named(bool top, const char* part) { return (top ? "top" : "bottom") + std::string(part); }

BattleStory::BattleStory(Node* parent, unsigned short id, Done done)
    : m_nId(id), m_fnDone(std::move(done)), m_poParent(parent) {
  // Comes after all members have their values, as it may already call m_fnDone.
  InitStory(id);
}

BattleStory::~BattleStory() {
  if (m_poRoot) m_poRoot->remove();
  // The listener holds a bare this, so it must not outlive the object.
  events().unlisten(m_nListener);
}

// --- The lines ---

static void ReplaceAll(std::string& text, const std::string& from, const std::string& to) {
  // Stepping over the new text keeps a player named "#me#" from being replaced forever. An empty
  // from isn't allowed, as it would match at every step.
  for (size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size())
    text.replace(at, from.size(), to);
}

static std::string OwnPortrait() {
  const tagGMDT_BATTLEFIELD* field = CGMPlayer::GetInstance()->m_oLeader.GetFieldByPos(1);
  // Without a field at position 1 it's the female portrait too.
  return field && field->m_nCommander == 40000 ? "membericon/male.png" : "membericon/female.png";
}

static StoryContent LineOf(const CTblBattleStory::CItem& row) {
  StoryContent line{row.HeadIcon, row.RoleName, row.RoleId, row.PlayPos == 1, row.StoryContent};
  // The table spells a line break as a backslash and an n. These go first, so the same signs in a
  // player's name stay as they are.
  ReplaceAll(line.m_strText, "\\n", "\n");
  ReplaceAll(line.m_strText, "\\t", "    ");
  const std::string& name = CGMPlayer::GetInstance()->m_strRoleName;
  ReplaceAll(line.m_strText, "#me#", name);
  ReplaceAll(line.m_strName, "#me#", name);
  ReplaceAll(line.m_strHeadIcon, "#me#", OwnPortrait());
  return line;
}

static bool IsSkipped() {
  const BattleData& data = *BattleData::GetInstance();
  // Where IsReal() is false, the story is told whatever the flags say.
  return CoreManager::GetInstance()->IsReal() &&
         (data.getBossBattleFlag() || data.getArenaBattleFlag() || data.getEliteBattleFlag());
}

void BattleStory::InitStory(unsigned short id) {
  const auto rows = g_oTblBattleStory.Get(id);
  if (rows.empty() || IsSkipped()) return Finish();
  // The first row's type holds for all lines.
  m_nType = rows[0].StoryType;
  for (const auto& row : rows) m_oVecLine.push_back(LineOf(row));
  m_poRoot = make<ColorLayer>(Color{0, 0, 0, 150}, Size{640, Window().height});
  m_poRoot->setCascade(false, false);
  m_poRoot->setPosition((Window().width - 640) / 2, 0);
  // Only the layer exists by now: the first line waits for Show or a touch. Without a parent no
  // touches are heard, and calls from outside have to move the story on.
  if (!m_poParent) return;
  m_poParent->add(m_poRoot, 10);
  Listen();
}

void BattleStory::Listen() {
  const auto listener = make<TouchListener>();
  listener->swallows = true;
  // TouchNext may end with the owner deleting this object, so no member is used after it.
  listener->began = [this](const Touch&) {
    TouchNext();
    return true;
  };
  m_nListener = events().listenTouch(m_poParent, listener);
}

// --- Steps ---

void BattleStory::TouchNext() {
  // The order counts: a touch first completes the text, a later one brings the next line, and only
  // one after the last text ends the story.
  if (m_bBusy) return;
  if (m_poTyped) return StopLazyShow();
  if (!m_oVecLine.empty()) return Show();
  Finish();
}

void BattleStory::Finish() {
  // The call may delete this object and m_fnDone with it; the copy keeps the function alive until
  // it returns.
  if (const Done done = m_fnDone) done(this);
}

void BattleStory::Show() {
  // This also covers a story that was done while it was built: it has no lines and no m_poRoot. A
  // check of m_bBusy is left to TouchNext.
  if (m_oVecLine.empty()) return;
  const StoryContent line = std::move(m_oVecLine.front());
  m_oVecLine.pop_front();
  // A line of any other type is dropped without being shown.
  if (m_nType == Talk) ShowDialog(line);
  if (m_nType == Description) ShowDescription(line);
}

void BattleStory::Remove(const std::string& name) {
  if (Node* node = m_poRoot->child(name)) node->remove();
}

static RefPtr<Text> TypedText(const StoryContent& line, float size, Size area) {
  const auto text = make<Text>(line.m_strText);
  TextStyle style;
  style.font = "simhei.ttf";
  style.size = size;
  style.width = area.width;
  style.height = area.height;
  text->setStyle(style);
  return text;
}

void BattleStory::StopLazyShow() {
  if (!m_poTyped) return;
  m_poTyped->setTyping(0);
  m_poTyped = {};
  const std::string tip = Named(m_bLastTop, "tip");
  // A description has no speech box and gets no arrow; an arrow that is there already isn't
  // doubled.
  if (!m_poRoot->child(Named(m_bLastTop, "bg")) || m_poRoot->child(tip)) return;
  const auto arrow = make<Sprite>("membericon/dialog_tips.png");
  arrow->setPosition(640 - (m_bLastTop ? 70.f : 340.f), BoxBottom(m_bLastTop) + 35);
  m_poRoot->add(arrow, 4, tip);
  arrow->run(repeat(sequence({moveBy(0.3f, {0, -8}), moveBy(0.3f, {0, 8})})));
}

// --- Descriptions ---

void BattleStory::ShowDescription(const StoryContent& line) {
  Remove("dialog");
  CreateDescription(line);
}

void BattleStory::CreateDescription(const StoryContent& line) {
  const auto panel = make<ColorLayer>(Color{100, 100, 100, 100}, Size{500, 500});
  panel->setCascade(false, false);
  panel->setPosition((640 - 500) / 2, (Window().height - 500) / 2);
  const RefPtr<Text> text = TypedText(line, 26, {400, 400});
  text->setAnchor(0.5f, 0.5f);
  text->setPosition(250, 250);
  panel->add(text);
  m_poRoot->add(panel, 0, std::string("dialog"));
  m_poTyped = text.get();
  text->setTyping(0.1f);  // a touch has to end it, also once all is typed
}

// --- Talk: a portrait and a speech box on each side of the screen ---

float BattleStory::BoxBottom(bool top) const {
  // A height of 1050 puts the boxes at 600 and 210.
  return top ? Window().height * 2 / 3.5f : Window().height / 5;
}
Vec2 BattleStory::IconPlace(bool top) const {
  return {Window().width * (top ? 0.22f : 0.78f), BoxBottom(top) + 15};
}

void BattleStory::ShowDialog(const StoryContent& line) {
  m_bBusy = true;
  const bool top = line.m_bTop;
  // Index 1 is the top side. Both start at 0, so a first line of role 0 counts as the same
  // speaker.
  const bool same = std::exchange(m_nLastRole[top], line.m_nRole) == line.m_nRole;
  for (const char* name : {"toptip", "bottomtip"}) Remove(name);
  for (const char* part : {"name", "text"}) Remove(Named(top, part));
  Node* const box = m_poRoot->child(Named(top, "bg"));
  // Only a new speaker on a side with a box needs the old one led out. In the other cases the
  // nodes are rebuilt at once, without animation if the speaker is the same.
  if (box && !same) return _ChangeSpeaker(line, box);
  for (const char* part : {"bg", "icon"}) Remove(Named(top, part));
  _CreateTalkDialog(line, !same);
}

// The new one comes when the old one has left.
void BattleStory::_ChangeSpeaker(const StoryContent& line, Node* oldBox) {
  const bool top = line.m_bTop;
  // The callbacks take copies of line, as the caller's own is gone by the time they run.
  RunRectToLineAction(oldBox, [this, line, top](Node* box) {
    box->remove();
    Node* const icon = m_poRoot->child(Named(top, "icon"));
    if (!icon) return _CreateTalkDialog(line, true);
    const float width = make<Sprite>(line.m_strHeadIcon)->getContentSize().width;
    const Vec2 away{top ? -width : 640 + width, IconPlace(top).y};
    icon->run(sequence({ease(Ease::Out, moveTo(0.5f, away), 0.5f), call([this, line, icon] {
                          icon->remove();
                          _CreateTalkDialog(line, true);
                        })}));
  });
}

void BattleStory::_CreateTalkDialog(const StoryContent& line, bool changed) {
  const bool top = line.m_bTop;
  const auto icon = make<Sprite>(line.m_strHeadIcon);
  icon->setAnchor(0.5f, 0);
  icon->setPosition(IconPlace(top));
  m_poRoot->add(icon, 1, Named(top, "icon"));
  if (!changed) return _CreateDialogBg(line, false);
  const float width = icon->getContentSize().width;
  // Starts outside the layer: with a width of 200 at x = -200 or 840.
  icon->setPositionX(top ? -width : 640 + width);
  icon->run(sequence({ease(Ease::Out, moveTo(0.5f, IconPlace(top)), 0.5f),
                      call([this, line] { _CreateDialogBg(line, true); })}));
}

void BattleStory::_CreateDialogBg(const StoryContent& line, bool changed) {
  const bool top = line.m_bTop;
  const auto box = make<Sprite>("membericon/dialog_bg.png");
  box->setCascade(false, false);
  box->setFlip(!top, false);
  box->setAnchor(top ? 0 : 1, 0.5f);
  // The anchor is at half the height, so adding that half puts the lower edge at BoxBottom.
  box->setPosition(top ? 0 : 640, BoxBottom(top) + box->getContentSize().height / 2);
  m_poRoot->add(box, 0, Named(top, "bg"));
  if (!changed) return _CreateDialogText(line);
  RunLineToRectAction(box, [this, line](Node*) { _CreateDialogText(line); });
}

void BattleStory::_CreateDialogText(const StoryContent& line) {
  const bool top = line.m_bTop;
  const Node* const box = m_poRoot->child(Named(top, "bg"));
  const float left = top ? 290 : 20, upper = BoxBottom(top) + (box ? box->getContentSize().height : 0);
  StoryContent named = line;
  named.m_strText = line.m_strName;
  const RefPtr<Text> name = TypedText(named, 26, {350, 40}), text = TypedText(line, 24, {330, 120});
  for (const RefPtr<Text>& part : {name, text}) part->setAnchor(0, 1);
  name->setPosition(left, upper - 20);
  text->setPosition(left, upper - 60);
  // These hang on the root and not on the box, so ShowDialog has to remove them by themselves.
  m_poRoot->add(name, 2, Named(top, "name"));
  m_poRoot->add(text, 2, Named(top, "text"));
  // From here on a touch can end the typing. m_bLastTop is set before the typing starts, since
  // StopLazyShow needs it to place the arrow.
  m_bBusy = false;
  m_bLastTop = top;
  m_poTyped = text.get();
  text->setTyping(0.1f, [this] { StopLazyShow(); });
}
