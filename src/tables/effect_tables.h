#pragma once
#include <deque>
#include <map>
#include <utility>

#include "tables/records.h"
#include "tables/table.h"

// What effects are made of. Their rows live as long as the program, and the effects change some of them.

// Takes more rows by number while the game runs.
template <class T>
class EffTable : public Table<T, uint32_t> {
 public:
  const auto* Get(uint32_t id) {
    if (const auto* row = Table<T, uint32_t>::Get(id)) return row;
    const auto found = added().find(id);
    return found == added().end() ? nullptr : &std::as_const(found->second);
  }
  // A copy of it; false when the number is taken.
  bool _AddItem(uint32_t id, const auto* row) { return !Get(id) && added().emplace(id, *row).second; }

 private:
  static auto& added() {
    static auto& rows = *new std::map<uint32_t, typename T::CItem>;
    return rows;
  }
};

struct CTblEffConf : EffTable<CTblEffConf> {
  static constexpr tables::File file = "data/effconf.tbl";
  struct CItem {
    COLUMN(uint32_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblEffConfItem>, ConfItemList);
  };
  CItem* Get(uint32_t id) { return const_cast<CItem*>(EffTable::Get(id)); }
};
inline constinit CTblEffConf g_oTblEffConf;

struct CTblEffNode : EffTable<CTblEffNode> {
  static constexpr tables::File file = "data/effnode.tbl";
  struct CItem {
    COLUMN(uint32_t, ID);
    COLUMN(uint8_t, ClassType);
    COLUMN(std::string, ResPath);
    COLUMN(tagSTblEffActionParamItem, ActionParam);
    NOTE(Desc);
  };
};
inline constinit CTblEffNode g_oTblEffNode;

// Items come while others are shown, so each keeps its address.
using EffItems = std::deque<tagSTblEffContainerItem>;
using EffActionLists = std::vector<std::vector<tagSTblEffActionItem>>;
using EffTypeConfs = std::map<uint32_t, std::vector<tagSTblEffTypeConfMapItem>>;  // by EffID
bool readCell(std::string_view cell, EffItems& items);
bool readCell(std::string_view cell, EffActionLists& lists);
bool readCell(std::string_view cell, EffTypeConfs& groups);

struct CTblEffContainer : tables::TypedTable<CTblEffContainer> {
  static constexpr tables::File file = "data/effcontainer.tbl";
  struct CItem {
    COLUMN(std::string, EffIndex);
    COLUMN(int32_t, PlayTime);  // milliseconds
    COLUMN(EffItems, EffItemList);
    COLUMN(std::vector<std::string>, EffActionNameList);
    COLUMN(EffActionLists, EffActionList);
    COLUMN(EffTypeConfs, EffTypeConfList);
    COLUMN(std::vector<tagSTblEffConfMapItem>, EffConfList);
    COLUMN(std::vector<tagSTblEffConfMapItem>, KeyActionEffConfList);
    COLUMN(uint32_t, ContainerEffConfID);
  };
  using KeyTypes = tables::Keys<>;
  static constexpr bool grouped = false;

  CItem* Get(const std::string& name);
  bool _AddItem(const std::string& name, const CItem* row);  // a copy of it; false when the name is taken

  using Names = std::map<std::string, CItem*>;
  const Names& ByName() { return names(); }  // the added ones too
  void Reset();                              // they go as well

 private:
  Names& names();
  struct Index {
    Names names;
    std::deque<CItem> added;
  };
  Index* index_ = nullptr;
};
inline constinit CTblEffContainer g_oTblEffContainer;

// The first match in a row's lists, or null.
tagSTblEffContainerItem* GetSTblEffContainerItemByEffID(CTblEffContainer::CItem* row, uint32_t effId);
tagSTblEffConfMapItem* GetSTblEffConfMapItemByEffID(CTblEffContainer::CItem* row, uint32_t effId);
tagSTblEffConfMapItem* GetActionSTblEffConfMapItemByEffID(CTblEffContainer::CItem* row, uint32_t effId);
std::vector<tagSTblEffTypeConfMapItem>* GetVecSTblEffTypeConfMapItemByEffID(CTblEffContainer::CItem* row,
                                                                            uint32_t effId);
tagSTblEffTypeConfMapItem* GetSTblEffTypeConfMapItemByEffIDAndEffType(CTblEffContainer::CItem* row,
                                                                      uint32_t effId, uint16_t type);

// Where planes carry effects, for the designers' tools.
struct CTblPlane_W : Table<CTblPlane_W, uint16_t> {
  static constexpr tables::File file = "tbl/plane.tbl";
  static constexpr size_t headLines = 2;  // no types
  struct CItem {
    COLUMN(uint16_t, PlaneID);
    COLUMN(uint16_t, HeadEffID);
    COLUMN(double, HeadEffX);
    COLUMN(double, HeadEffY);
    COLUMN(uint16_t, BodyEffID);
    COLUMN(double, BodyEffX);
    COLUMN(double, BodyEffY);
    COLUMN(double, Scale);
  };
  const CItem* Get(uint16_t plane);
  bool AddItem(uint16_t plane, const CItem* row);  // a copy of it; false when the plane has a row
  bool WirteToFile() const { return false; }       // the game never writes it

 private:
  std::map<uint16_t, CItem>* added_ = nullptr;
};
inline constinit CTblPlane_W g_oTblPlane;
