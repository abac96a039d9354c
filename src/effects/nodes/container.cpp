/*
 * Shows one row of the effect-container table as child nodes and sees each play through to its
 * end. UpdateEffContainer picks the row and has to come first; PlayAction then clears the last
 * play and builds items at once or queues them in m_vecDelay, which update() empties by the wall
 * clock. Each item sits in a holder widget and is recorded in m_vecWidget, where the lookups find
 * it. A play ends through StopActionInSeries, endItem and finishSeries, or at once through
 * StopAction. Callbacks may start another play or release the container, so the code that fires
 * them holds a reference and compares m_uPlay before going on.
 */
#include "effects/nodes/container.h"

#include <algorithm>

#include "effects/primitives/spiner.h"
#include "effects/primitives/sprite3d.h"
#include "engine/clock.h"
#include "engine/particles.h"
#include "engine/widget.h"

using namespace engine;

EffContainer::EffContainer() { setUpdating(true); }

EffContainer::~EffContainer() = default;

// --- Loading ---

void EffContainer::UpdateEffContainer(const std::string& name, bool mainNode) {
  // Clears the registered callbacks too, so they have to be set after this call and before
  // PlayAction.
  resetEffContainer();
  m_strName = name;
  m_bMainNode = mainNode;
  m_uNextEffID = 1;
  m_pItem = g_oTblEffContainer.Get(name);
  if (!m_pItem) {
    CTblEffContainer::CItem empty;
    empty.EffIndex = name;
    g_oTblEffContainer._AddItem(name, &empty);
    // Looked up again so that m_pItem comes from the table, as the local row ends with this block.
    m_pItem = g_oTblEffContainer.Get(name);
  }
  // New IDs start above the largest in the row: items 3 and 7 make the next one 8, and an empty
  // row leaves it at 1.
  for (const Item& item : m_pItem->EffItemList) m_uNextEffID = std::max(m_uNextEffID, item.EffID + 1);
  if (mainNode) chooseMainNode();
}

// The path in the row has no ending; each type adds its own. For type 14, "a/b" becomes "a/b.json"
// and "a/b.atlas". A type other than 12 to 14 gives null.
static RefPtr<Node> makeMainNode(const tagSTblEffContainerItem& item, const std::string& name) {
  const std::string& path = item.ResPath;
  if (item.Type == 12) {
    Spriter3DDataManager::GetInstance()->AsyLoadAllMessage(path + ".c3b", path + ".png", path + ".xml");
    return EffectSprite3D::createWithSprite3dName(name);
  }
  if (item.Type == 13) {
    Armature::addFiles(path + ".png", path + ".plist", path + ".xml");
    return Armature::create(name);
  }
  return item.Type == 14 ? Spiner::createWithFile(path + ".json", path + ".atlas", 1) : RefPtr<Spiner>();
}

// The last one that fits.
void EffContainer::chooseMainNode() {
  for (Item& item : m_pItem->EffItemList) {
    if (item.Type < 12 || item.Type > 14 || item.ResPath.find(m_strName) == std::string::npos) continue;
    // There is no break, so a later match replaces the node and the item of an earlier one. Both
    // are set together, and GetEffItemByID relies on that when it reads the item after testing
    // only the node.
    m_pMainNode = makeMainNode(item, m_strName);
    m_pMainItem = &item;
  }
}

// Goes further than resetAction, which leaves the begin and end callbacks and the row alone so
// that PlayAction can use them.
void EffContainer::resetEffContainer() {
  CleanAllCallBack();
  resetAction();
  m_pItem = nullptr;
  m_pMainNode = nullptr;
  m_pMainItem = nullptr;
}

// --- Playing ---

void EffContainer::resetAction() {
  m_bPlaying = false;
  // Tells code that is still inside a callback that its play is over; it compares the number it
  // saved with this one.
  ++m_uPlay;
  // Without this the timed end of the old play would cut the next one short.
  if (const RefPtr<Action> end = std::exchange(m_pEnd, nullptr)) stop(end);
  m_vecAttach.clear();
  m_vecDisplay.clear();
  m_vecDelay.clear();
  m_vecWidget.clear();
  m_funcPlayEnd = m_funcSeriesEnd = nullptr;
  removeAllChildren();
}

void EffContainer::PlayAction(uint8_t index, const EffNodeCallback& onEnd, int ms, bool autoRemove) {
  // Keeps the container alive should a callback drop the last other reference during the play's
  // setup.
  const RefPtr<EffContainer> keep(this);
  const EffNodeCallback callback = onEnd;  // may lie in what the reset clears
  resetAction();
  if (!m_pItem) return;
  m_bPlaying = true;
  m_bAutoRemove = autoRemove;
  m_funcPlayEnd = callback;
  // A positive ms wins over the row's own time: with ms 0 and a PlayTime of 1500 the end comes
  // after 1.5 seconds. If neither is positive, no end is scheduled. Without autoRemove, ms has no
  // effect.
  if (autoRemove) scheduleEnd(ms > 0 ? ms : m_pItem->PlayTime);
  // Action lists count from 1 here and from 0 in the row, so index 3 plays list 2.
  if (index > 0) return playList(index - 1u);
  for (size_t i = 0; i < m_pItem->EffItemList.size(); ++i) {
    Item& item = m_pItem->EffItemList[i];
    AddEffItemIntoContainer(&item, false);
    // The row may have gained items since the counter was set, so it is raised past every ID that
    // is played.
    m_uNextEffID = std::max(m_uNextEffID, item.EffID + 1);
  }
}

void EffContainer::scheduleEnd(int ms) {
  if (ms <= 0) return;
  m_pEnd = sequence({wait(float(ms) / 1000), call([this] {
                       // Cleared first, or StopActionInSeries would stop the very sequence that is
                       // calling it.
                       m_pEnd = nullptr;
                       // The callback given to PlayAction becomes the series callback, so it fires
                       // once the last item has ended and not when the time is up.
                       StopActionInSeries(EffNodeCallback(m_funcPlayEnd), m_bAutoRemove);
                     })});
  run(m_pEnd);
}

void EffContainer::playList(size_t index) {
  if (index >= m_pItem->EffActionList.size()) return;
  // Walks a copy, so the loop holds even if the row's action lists change while items are built.
  // Entries whose ID names no item are skipped.
  for (const tagSTblEffActionItem& entry : std::vector(m_pItem->EffActionList[index])) {
    Item* const item = GetSTblEffContainerItemByEffID(m_pItem, entry.EffID);
    if (!item) continue;
    if (entry.Delay) {
      // Keeps the start time and not the due time; update() compares the time passed with the
      // delay.
      m_vecDelay.push_back({engine::clock().wallMilliseconds(), item, entry});
    } else {
      AddEffItemIntoContainer(item, false, entry.PlayIndex);
    }
  }
}

void EffContainer::PlayActionByName(const char* name, const EffNodeCallback& onEnd, int ms, bool autoRemove) {
  size_t index = 0;
  if (name && m_pItem) {
    const auto& names = m_pItem->EffActionNameList;
    const auto found = std::find(names.begin(), names.end(), name);
    // One more than the position, since 0 stands for all items: the name at position 2 gives index
    // 3. A null or unknown name stays at 0 and so plays everything.
    if (found != names.end()) index = size_t(found - names.begin()) + 1;
  }
  PlayAction(uint8_t(index), onEnd, ms, autoRemove);
}

void EffContainer::play(const std::string& name, int) {
  // The listener is read when the play ends and not now, so onMovement may also be called after
  // play(). No automatic end is scheduled, and the number of times is not used.
  PlayActionByName(name.c_str(),
                   [this, name](Node*) { Eff::fire(m_funcMovement, MovementEvent::Complete, name); });
}

bool EffContainer::hasAnimation(const std::string& name) const {
  return m_pItem && std::ranges::count(m_pItem->EffActionNameList, name) > 0;
}

void EffContainer::update(float) {
  if (!m_bPlaying || m_vecDelay.empty()) return;
  const RefPtr<EffContainer> keep(this);
  const int64_t now = engine::clock().wallMilliseconds();
  for (size_t i = 0; i < m_vecDelay.size();) {
    // A copy, because the entry is erased before its item is built. The item then no longer counts
    // as waiting, and a callback that changes the list cannot disturb this one.
    const Delayed due = m_vecDelay[i];
    // With a start of 1000 and a delay of 250, the item is built in the first update at 1250 or
    // later.
    if (now - due.start < int64_t(due.action.Delay)) {
      ++i;
    } else {
      // The index stays put, as the next entry moves into this place. Should building reset the
      // play, the list is empty and the loop ends.
      m_vecDelay.erase(m_vecDelay.begin() + ptrdiff_t(i));
      AddEffItemIntoContainer(due.item, false, due.action.PlayIndex);
    }
  }
}

// --- Items ---

uint32_t EffContainer::AddEffItemIntoContainer(Item* item, bool append, uint8_t playIndex) {
  if (!m_pItem || !item) return 0;
  // The copy joins the row itself, not just this play, and gets a fresh ID, which the caller
  // receives. A return of 0 means that there was no row or no item.
  if (append) {
    item = &m_pItem->EffItemList.emplace_back(*item);
    item->EffID = m_uNextEffID++;
  }
  const uint32_t effId = item->EffID;
  // Placement goes on the holder and not on the item's node, so it outlives a rebuild by
  // UpdateEffItemByID. Negative rotations count as 0.
  auto holder = make<Widget>();
  holder->setPosition(float(item->PosX), float(item->PosY));
  holder->setScale(float(item->ScaleX), float(item->ScaleY));
  holder->setRotationSkew({float(std::max(item->RotationX, 0.0)), float(std::max(item->RotationY, 0.0))});
  add(holder, item->ZOrder);
  // Recorded before there is a node; until one is set, both find() methods pass over the entry.
  m_vecWidget.push_back({holder, nullptr, item});
  AddEffItemNode(item, holder, playIndex);
  return effId;
}

// An action list can name an item twice; only the first one built is found. The pointer leads into
// m_vecWidget and holds only until that list changes.
EffContainer::Built* EffContainer::find(uint32_t effId) {
  for (Built& built : m_vecWidget)
    if (built.node && built.item->EffID == effId) return &built;
  return nullptr;
}

EffContainer::Built* EffContainer::find(const Node* node) {
  for (Built& built : m_vecWidget)
    if (node && built.node == node) return &built;
  return nullptr;
}

Node* EffContainer::GetEffItemByName(const std::string& name) {
  // The container's own name means the main node, even when that is null; the items are not
  // searched then.
  if (m_bMainNode && name == m_strName) return m_pMainNode;
  for (const Built& built : m_vecWidget)
    if (built.node && built.item->Name == name) return built.node;
  return nullptr;
}

Node* EffContainer::GetEffItemByID(uint32_t effId) {
  if (m_bMainNode && m_pMainNode && m_pMainItem->EffID == effId) return m_pMainNode;
  const Built* const built = find(effId);
  return built ? built->node.get() : nullptr;
}

void EffContainer::UpdateEffItemByID(uint32_t effId) {
  Built* const built = find(effId);
  if (!built) return;
  const RefPtr<Node> holder = built->holder;
  // Hides the entry from find() until the new node is there. What was attached to the old node
  // goes with it, while an action on the holder runs on. The rebuild uses play index 0, whatever
  // the first build used.
  built->node = nullptr;
  holder->removeAllChildren();
  AddEffItemNode(built->item, holder, 0);
}

bool EffContainer::isWaiting(uint32_t effId) const {
  return std::ranges::any_of(m_vecDelay, [effId](const Delayed& d) { return d.item->EffID == effId; });
}

static void attach(Node* holder, Node* built, Node* node, Action* action) {
  if (node) built->add(node);
  if (!action) return;
  // The action may be the one already running on the holder; stopping it could otherwise free it
  // before it is run again.
  const RefPtr<Action> keep(action);
  holder->stopAllActions();
  holder->run(action);
}

void EffContainer::AddNodeIntoEffItemByEffID(uint32_t effId, Node* node, Action* action) {
  if (const Built* const built = find(effId)) {
    attach(built->holder, built->node, node, action);
  } else if (isWaiting(effId)) {
    // Kept until settle() hands it over. For an item that is neither built nor waiting, the node
    // and action are dropped.
    m_vecAttach.push_back({effId, node, action});
  }
}

void EffContainer::RmoveAllNodeInEffItemByEffID(uint32_t effId) {
  if (const Built* const built = find(effId)) built->node->removeAllChildren();
}

static void showOnBone(const tagSTblEffContainerItem& item, Node* built, Node* node,
                       const std::string& bone) {
  // Other item types ignore the display, and so does a skeleton without that bone.
  const bool armature = item.Type == 1 || item.Type == 5 || item.Type == 13;
  auto* const skeleton = armature ? dynamic_cast<Skeleton*>(built) : nullptr;
  if (Bone* const place = skeleton ? skeleton->getBone(bone) : nullptr) place->show(node);
}

void EffContainer::UpdateEffItemDisplay(uint32_t effId, Node* node, const std::string& bone) {
  if (const Built* const built = find(effId)) {
    showOnBone(*built->item, built->node, node, bone);
  } else if (isWaiting(effId)) {
    m_vecDisplay.push_back({effId, node, bone});
  }
}

template <class Waiting>
static bool take(std::vector<Waiting>& list, uint32_t effId, Waiting& taken) {
  // Takes the first match only. A second one for the same ID stays for the next item with that ID,
  // or until resetAction clears the list.
  const auto found = std::ranges::find(list, effId, &Waiting::effId);
  if (found == list.end()) return false;
  taken = *found;
  list.erase(found);
  return true;
}

// What waited for a new item: its callback, the size, one attachment, one display.
void EffContainer::settle(Item* item, Node* holder, Node* node) {
  // The begin callback may reset the container, which removes its children; these references keep
  // both nodes usable for the steps below.
  const RefPtr<Node> keepHolder(holder), keepNode(node);
  Eff::fire(findCallBackBeginByEffID(item->EffID, 0), node);
  const Size size = node->getContentSize();
  // Width and height grow separately: from 10 by 10, an item of 40 by 6 gives 40 by 10. A new play
  // does not shrink it.
  m_size = {std::max(m_size.width, size.width), std::max(m_size.height, size.height)};
  Attachment attachment{};
  if (take(m_vecAttach, item->EffID, attachment)) attach(holder, node, attachment.node, attachment.action);
  BoneDisplay display{};
  if (take(m_vecDisplay, item->EffID, display)) showOnBone(*item, node, display.node, display.bone);
}

// --- Callbacks ---

using CallBacks = std::vector<EffContainerCallBackAndNameMap>;
// Returns a copy, so a callback may clear the list it came from while it runs. With duplicates the
// first entry wins.
static EffNodeCallback findCallBack(const CallBacks& list, uint32_t effId, uint8_t kind) {
  for (const auto& entry : list)
    if (entry.EffID == effId && entry.Kind == kind) return entry.CallBack;
  return {};
}

EffNodeCallback EffContainer::findCallBackEndByEffID(uint32_t effId, uint8_t kind) const {
  return findCallBack(m_vecCallBackEnd, effId, kind);
}
EffNodeCallback EffContainer::findCallBackBeginByEffID(uint32_t effId, uint8_t kind) const {
  return findCallBack(m_vecCallBackBegin, effId, kind);
}

void EffContainer::SetPlayActionCallBackEnd(EffContainerCallBackAndNameMap entry) {
  if (!m_bPlaying) m_vecCallBackEnd.push_back(std::move(entry));
}
void EffContainer::SetPlayActionCallBackBegin(EffContainerCallBackAndNameMap entry) {
  if (!m_bPlaying) m_vecCallBackBegin.push_back(std::move(entry));
}

void EffContainer::CleanAllCallBack() {
  m_vecCallBackEnd.clear();
  m_vecCallBackBegin.clear();
  m_funcPlayEnd = m_funcSeriesEnd = nullptr;
}

// --- Ending ---

bool EffContainer::removeEffItemFromPlaylist(Node* node) {
  Built* const built = find(node);
  if (!built) return false;
  // Erasing the entry drops its reference to the holder, which is still needed below.
  const RefPtr<Node> holder = built->holder;
  m_vecWidget.erase(m_vecWidget.begin() + (built - m_vecWidget.data()));
  // The holder goes only when it is empty, so callers take the node out of it first, as endItem
  // does.
  if (holder->getChildren().empty()) holder->remove();
  return true;
}

void EffContainer::StopAction(bool andRemove) {
  const RefPtr<EffContainer> keep(this);
  // Done before the reset, so nothing is left that could be called.
  CleanAllCallBack();
  resetAction();
  m_bAutoRemove = andRemove;
  if (andRemove) remove();
}

static bool hasEnd(const tagSTblEffContainerItem& item, Node* node) {
  auto* const skeleton = item.Type == 5 ? dynamic_cast<Skeleton*>(node) : nullptr;
  return skeleton && skeleton->hasAnimation("end");
}

// Ends one item. True when it takes its time.
bool EffContainer::endItem(const Built& built) {
  const RefPtr<Node> node = built.node;
  // Shared by the endings that take time. The container is held weakly because it may be gone by
  // then, and the ID is copied because the entry will be erased.
  const auto over = [weak = Weak<EffContainer>(this), effId = built.item->EffID](Node* ended, uint8_t kind) {
    const RefPtr<EffContainer> container(weak.get());
    const RefPtr<Node> keep(ended);
    ended->remove();
    // A node that is no longer listed has been reported already or belongs to a cleared play, so
    // it fires nothing.
    if (!container || !container->removeEffItemFromPlaylist(ended)) return;
    Eff::fire(container->findCallBackEndByEffID(effId, kind), ended);
    // Does nothing if the end callback has begun a new play, since m_bPlaying is true again.
    container->stopActionOnFinish();
  };
  if (auto* const particles = dynamic_cast<Particles*>(node.get())) {
    particles->stop();
    particles->onFinish([over](Particles* ended) { over(ended, 0); });
    return true;
  }
  if (hasEnd(*built.item, node)) {
    auto* const skeleton = static_cast<Skeleton*>(node.get());
    skeleton->onMovement([over, skeleton](MovementEvent event, const std::string& name) {
      // Passes over the start of "end" and the events of other animations, which must not remove
      // the armature early.
      if (event != MovementEvent::Start && name == "end") over(skeleton, 2);
    });
    skeleton->play("end");
    return true;
  }
  if (built.item->Type == 5) return false;  // stays until the container goes
  node->remove();
  removeEffItemFromPlaylist(node);
  // Fired after the item has left the list; the local reference keeps the node alive for the
  // callback.
  Eff::fire(findCallBackEndByEffID(built.item->EffID, 0), node.get());
  return false;
}

void EffContainer::StopActionInSeries(const EffNodeCallback& onEnd, bool autoRemove) {
  const RefPtr<EffContainer> keep(this);
  const EffNodeCallback callback = onEnd;
  if (const RefPtr<Action> end = std::exchange(m_pEnd, nullptr)) stop(end);
  m_funcSeriesEnd = callback;
  // Has to come before the items end, as stopActionOnFinish returns at once while a play is on.
  m_bPlaying = false;
  m_bAutoRemove = autoRemove;
  m_vecDelay.clear();
  bool waits = false;
  const uint32_t play = m_uPlay;
  // Walks a copy, since endItem erases entries from the list.
  for (const Built& built : std::vector(m_vecWidget)) {
    if (built.node) waits |= endItem(built);
    // A callback has reset the container or begun another play; the rest of the copy belongs to
    // the old one.
    if (play != m_uPlay) return;
  }
  // If some item takes its time, the last one to end gets here through stopActionOnFinish instead.
  if (!waits) finishSeries();
}

void EffContainer::stopActionOnFinish() {
  if (m_bPlaying) return;
  // Only particles and type 5 skeletons with an "end" animation hold up the finish. One without it
  // stays in the list but is not waited for.
  for (const Built& built : m_vecWidget)
    if (dynamic_cast<Particles*>(built.node.get()) || (built.node && hasEnd(*built.item, built.node))) return;
  finishSeries();
}

void EffContainer::finishSeries() {
  const RefPtr<EffContainer> keep(this);
  const uint32_t play = m_uPlay;
  // Cleared before the series callback, which may register new ones for its next play. Callbacks
  // therefore last for one series and must be set again.
  m_vecCallBackEnd.clear();
  m_vecCallBackBegin.clear();
  // Moved out first, so that it fires once and can itself set a new series callback.
  Eff::fire(std::exchange(m_funcSeriesEnd, nullptr), this);
  // After a new play, m_bAutoRemove is that play's setting and must not remove the container now.
  if (m_bAutoRemove && play == m_uPlay) remove();
}

// The one animation that stands for the whole container has ended.
void EffContainer::reportPlayEnd() {
  const RefPtr<EffContainer> keep(this);
  const uint32_t play = m_uPlay;
  Eff::fire(m_funcPlayEnd, this);
  // The first callback may have begun a new play, whose series callback and removal are not due
  // yet. Neither callback is cleared here, so a further report calls them again.
  if (play == m_uPlay) Eff::fire(m_funcSeriesEnd, this);
  if (m_bAutoRemove && play == m_uPlay) remove();
}
