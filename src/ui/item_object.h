#pragma once
#include <functional>
#include <string>

#include "base/ui.h"
#include "engine/widget.h"
#include "net/records/item.h"
#include "tables/item_tables.h"
#include "tables/records.h"

// The square icon of an item, wherever the game shows one. It keeps ids and looks the rest up when needed.
class ItemObject : public engine::Layout {
 public:
  // OwnPlane: the id is a plane's, and the frame shows the quality of the player's own one.
  enum ItemObjectType { Item = 0, Material = 1, Equip = 2, Chapter = 3, Lottery = 4, Gem = 5, OwnPlane = 6 };
  static constexpr int kCloneTag = 9990;  // slots that are copied find their icon by it

  static engine::RefPtr<ItemObject> create();
  // A new icon in the middle of a panel and as large as fits, in place of the one that it had.
  static ItemObject* PutInto(const Ui& panel, ItemObjectType type = Item);

  // A size of 0 keeps the layout's own. Another call with the same type changes only the last setting.
  void InitWithParams(ItemObjectType type, engine::Size size, bool grayWhenMissing = false);
  void AutoContentSize(int width, int height);  // so much more room in a list

  // --- The item ---
  void UpdateItemByItemId(uint16_t item);
  void UpdateItemByGMDT_ITEM(const tagGMDT_ITEM& record);
  void UpdateItemByGMDT_ITEM_COUNT(const tagGMDT_ITEM_COUNT& item);
  void UpdateItem(const tagSTblItemCount& item);
  void updateItem();  // again, after the player's things have changed
  uint16_t getItemId() const { return m_nItem; }
  const CTblItem::CItem* getTblItem() const { return g_oTblItem.Get(m_nItem); }
  tagGMDT_ITEM* getGMDT_ITEMData() const;  // the player's own; null without one
  void setGMDT_ITEMData(const tagGMDT_ITEM* record) { m_nSlot = record ? record->m_nSlot : kNoSlot; }

  // --- Count and marks ---
  // 1 or less shows no number, below 0 changes nothing, unless it is to show always.
  void UpdateItemCount(int64_t count, bool force = false, bool showAlways = false);
  void UpdateItemCount(const std::string& text);
  int64_t getCount() const { return m_nCount; }
  void setEffectOn(bool on) { m_bEffectOn = on; }  // a changed count pulses
  bool getEffectOn() const { return m_bEffectOn; }
  void UpdateQuality(uint16_t quality);  // of the frame; 0: the item's own
  uint16_t getQuality() const { return m_nQuality; }
  void UpdateGemLevel(uint8_t level);
  void setEquipLevel(uint16_t level);
  uint16_t getEquipLevel() const { return m_nEquipLevel; }
  void setEquipQuality(const std::string& text);  // the steps above the quality
  const std::string& getEquipQuality() const { return m_strEquipQuality; }
  void UpdateEquipRefineLvByRefineLv(uint16_t level);
  void SetCornerString(const std::string& text) { part("Image_Corner")["Label_Corner"].Text(text); }

  void SetQualityVisible(bool on) { part("Image_Icon_Frame").Show(on); }
  void SetBgVisible(bool on) { part("Image_Icon_Bg").Show(on); }
  void SetIconVisible(bool on) { part("Image_Icon_Png").Show(on); }
  void SetVisibleByHold(bool on) { SetIconVisible(on); }
  void SetFragmentVisible(bool on) { part("Image_Icon_Fragment").Show(on); }
  void SetCornerVisible(bool on) { part("Image_Corner").Show(on); }
  void SetExtraCornerVisible(bool on) { part("Image_Corner_Extra").Show(on); }
  void SetRedPointVisible(bool on) { part("Image_Common_New_Information").Show(on); }
  void SetCountBGVisible(bool on) { part("Image_Number_Bg").Show(on); }
  void SetImageGrey(bool on) { part("Image_Icon_Png").Gray(on); }

  // --- Touches: the picture takes them, never the icon itself ---
  void setTouchEnabled(bool on) override;
  void addTouchEventListener(TouchCall listener);
  void OnTap(std::function<void()> call);                  // listens and takes touches
  void SetItemInfoTouchEnable(bool on);                    // a tap tells about the item
  void SetGetwayFlag(bool getway) { m_bGetway = getway; }  // or where it comes from

  // --- Animations ---
  void PlayLiuGuang(bool repeat);
  void UseItem();  // the count pulses
  void PlayScaleAnimate();
  void PlayDisappearAnimate();  // then it is gone
  void PlayUpFadeAnimate();
  void PlayUpgradeAnimate();

 protected:
  engine::RefPtr<engine::Widget> createClone() const override { return create(); }
  void copyProperties(const engine::Widget& other) override;
  void copyChildren(const engine::Widget& other) override;

 private:
  static constexpr int kNoSlot = -1;
  Ui part(const char* name) const;
  void bindInfo();
  void show(bool owned);
  void showFrame(const CTblItem::CItem& row);
  void updateItemIcon(const CTblItem::CItem& row, bool owned);
  void UpdateFragmentVisible(const CTblItem::CItem& row);
  void UpdateMountInfo(const CTblItem::CItem* row);
  void onInfo();

  ItemObjectType m_nType = Item;
  uint16_t m_nItem = 0, m_nQuality = 0, m_nEquipLevel = 0;
  int m_nSlot = kNoSlot;  // in the bag, when a certain piece is shown
  int64_t m_nCount = 0;
  std::string m_strEquipQuality;
  bool m_bGrayWhenMissing = false, m_bEffectOn = false, m_bGetway = false;
  int64_t m_nLightUntil = 0, m_nPopUntil = 0;  // steady milliseconds
  float m_fRestScale = 1;                      // behind a pop-in
};
