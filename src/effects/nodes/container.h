#pragma once
#include <string>
#include <vector>

#include "effects/callbacks.h"
#include "effects/nodes/factory.h"
#include "engine/playable.h"
#include "engine/skeleton.h"
#include "tables/effect_tables.h"

class EffectSprite2D;

struct EffContainerCallBackAndNameMap {
  uint32_t EffID = 0;
  uint8_t Kind = 0;  // 0: the item is built or has ended; 2: its armature has played "end"
  EffNodeCallback CallBack;
};

// Shows a row of the effect-container table: all of its items, or one of its action lists. Callbacks get the
// container and may play it anew or drop it.
class EffContainer : public engine::Node, public engine::Playable {
 public:
  EffContainer();
  ~EffContainer() override;

  // An unknown name gets an empty row that all containers of that name share. With a main node the container
  // is shown through the item whose path has its name.
  void UpdateEffContainer(const std::string& name, bool mainNode);
  // 0: all items; from 1: an action list. With autoRemove the play ends in series after `ms`, or after the
  // row's own time, and the container leaves its parent; without, it plays until it is stopped.
  void PlayAction(uint8_t index, const EffNodeCallback& onEnd = {}, int ms = 0, bool autoRemove = false);
  void PlayActionByName(const char* name, const EffNodeCallback& onEnd = {}, int ms = 0,
                        bool autoRemove = false);
  // Particles die out, armatures play "end", the rest goes at once; then the callback.
  void StopActionInSeries(const EffNodeCallback& onEnd = {}, bool autoRemove = false);
  void stopActionOnFinish();
  void StopAction(bool remove);  // at once, without a callback
  void resetAction();
  void resetEffContainer();

  uint32_t AddEffItemIntoContainer(tagSTblEffContainerItem* item, bool append, uint8_t playIndex = 0);
  engine::Node* GetEffItemByName(const std::string& name);
  engine::Node* GetEffItemByID(uint32_t effId);
  void UpdateEffItemByID(uint32_t effId);  // builds it again
  // Also for an item that is still to come.
  void AddNodeIntoEffItemByEffID(uint32_t effId, engine::Node* node, engine::Action* action = nullptr);
  void RmoveAllNodeInEffItemByEffID(uint32_t effId);
  void UpdateEffItemDisplay(uint32_t effId, engine::Node* node, const std::string& bone);
  bool removeEffItemFromPlaylist(engine::Node* node);

  // Ignored during a play.
  void SetPlayActionCallBackEnd(EffContainerCallBackAndNameMap entry);
  void SetPlayActionCallBackBegin(EffContainerCallBackAndNameMap entry);
  EffNodeCallback findCallBackEndByEffID(uint32_t effId, uint8_t kind) const;
  EffNodeCallback findCallBackBeginByEffID(uint32_t effId, uint8_t kind) const;
  void CleanAllCallBack();

  static void LoadResInAdvanceByID(const std::string& name) { loadEffContainerResByID(name, nullptr); }
  static void TellResInAdvanceByID(const std::string& name, std::vector<ResLoadProtocol>& list) {
    loadEffContainerResByID(name, &list);
  }

  // An action list by its name. It plays as its row says, whatever the times.
  void play(const std::string& name, int times) override;
  void onMovement(Listener listener) override { m_funcMovement = std::move(listener); }
  bool hasAnimation(const std::string& name) const override;

  engine::Size getContentSize() const override { return m_size; }  // of the largest item so far
  void setAnchor(engine::Vec2) override {}                         // the position places the origin
  void update(float dt) override;

 private:
  using Item = tagSTblEffContainerItem;
  struct Built {
    engine::RefPtr<engine::Node> holder, node;  // the node is null when nothing could be built
    Item* item;
  };
  struct Delayed {
    int64_t start;
    Item* item;
    tagSTblEffActionItem action;
  };
  struct Attachment {
    uint32_t effId;
    engine::RefPtr<engine::Node> node;
    engine::RefPtr<engine::Action> action;
  };
  struct BoneDisplay {
    uint32_t effId;
    engine::RefPtr<engine::Node> node;
    std::string bone;
  };
  friend class EffItemBuilder;  // items.cpp

  void AddEffItemNode(Item* item, engine::Node* holder, uint8_t playIndex);
  void updateSpriteEffect(EffectSprite2D* sprite, const Item* item);
  void reportMissing(const Item* item);
  void reportPlayEnd();
  void chooseMainNode();
  void playList(size_t index);
  void scheduleEnd(int ms);
  void settle(Item* item, engine::Node* holder, engine::Node* node);
  bool endItem(const Built& built);
  void finishSeries();
  Built* find(uint32_t effId);
  Built* find(const engine::Node* node);
  bool isWaiting(uint32_t effId) const;

  std::vector<Delayed> m_vecDelay;
  std::vector<EffContainerCallBackAndNameMap> m_vecCallBackEnd, m_vecCallBackBegin;
  EffNodeCallback m_funcPlayEnd, m_funcSeriesEnd;
  std::vector<Attachment> m_vecAttach;
  std::vector<BoneDisplay> m_vecDisplay;
  std::string m_strName;
  CTblEffContainer::CItem* m_pItem = nullptr;
  uint32_t m_uNextEffID = 1;
  std::vector<Built> m_vecWidget;
  engine::Size m_size{10, 10};
  bool m_bPlaying = false, m_bAutoRemove = false, m_bMainNode = false;
  engine::RefPtr<engine::Node> m_pMainNode;
  Item* m_pMainItem = nullptr;
  engine::RefPtr<engine::Action> m_pEnd;  // the automatic end of this play
  uint32_t m_uPlay = 0;                   // another one with each play: callbacks may begin one
  Listener m_funcMovement;
};
