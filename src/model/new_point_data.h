#pragma once
#include <string>
#include <unordered_map>

#include "base/base_data.h"

// Which features the player has not looked at yet, kept in a file for each account.
class NewPointData : public client_base::Single<NewPointData> {
 public:
  bool Init() override { return Reset(); }
  bool Reset() override;  // all are new
  void Load(const std::string& account);
  void Save() const;

  bool Check(int system) const;          // open to the player, and new
  void Mark(int system);                 // seen
  bool CheckSpecialFirst(int id) const;  // a plane's speciality: plane * 10 + speciality
  void MarkSpecialFirst(int id);
  bool CheckEliteNew() const;
  bool CheckLeaderEquipNew() const;

 private:
  void read(const std::string& line);

  std::string m_strAccount;
  std::unordered_map<int, int> m_mapNew;  // 1: new
};
