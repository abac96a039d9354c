#pragma once
#include "battle/core/core_object.h"
#include "battle/core/model_box.h"
#include "battle/core/red_flash.h"
#include "effects/callbacks.h"

struct tagSTblBattleAttrValue;

inline constexpr unsigned short kOpponentMonster = 60010;  // the other player's plane: no row in the table

bool PtInAnyRect(engine::Vec2 point, const std::vector<engine::Vec2>& polygon);

// A monster.
class CoreEnemy : public CoreEntity {
 public:
  CoreEnemy(unsigned id, CoreObjType type, unsigned short monsterId, unsigned short level);
  void setDead(unsigned char dead) override;
  void update() override;
  void _initAttr() override;
  unsigned HitWithDamage(float damage, int box) override;  // box -1: the hit didn't come through one
  void SetModel(engine::Node* model) override;
  void CreateBox() override {}
  virtual void CreateBox(const std::string& modelName);
  void PlayHurtEffect() { m_bHurtRequest = true; }

  // --- Hit boxes ---
  int CheckPtInBox(engine::Vec2 world, float scale) const;  // -1: none
  bool CheckPtInShape(engine::Vec2 point, const ModelShape& shape, float scale) const;
  void OpenAllBoxOfForm(unsigned char form);
  void CloseAllBox();
  void OpenBoxById(unsigned char box);
  void CloseBoxById(unsigned char box);
  unsigned char GetTotalBoxCount() const;
  unsigned GetActiveBoxCount() const;
  void SetBoxInfo(const std::vector<std::vector<int>>& percents);
  void SetBoxDamageInfo(unsigned char form, unsigned char box, unsigned value);
  unsigned char GetCurrentForm() const { return m_nForm; }

  // --- Animations ---
  bool QueryAnimationExist(const std::string& name) const;
  void PlayActionCustom(const std::string& names, unsigned short count, const std::string& next);
  void PlayAction(const std::string& names);
  void PlayAction(const std::string& names, const MovementCallback& callback, const std::string& next);
  void PlayAction(const std::string& names, const MovementCallback& callback, const std::string& next,
                  float delay, const std::string& third, const std::string& fourth);
  void PlayAction(int index);
  void PlayAction(int index, const MovementCallback& callback, int next);
  float GetBoneRotation(const std::string& bone) const;
  void RotateBone(const std::string& bone, float angle);

  void ShowPopMessage(const std::string& text, float seconds, engine::Vec2 place, float delay);
  void ProcPopMessage();  // the monster's own sentences

  int m_nCurrentCast = -1;  // dynamic id of the skill that it casts
  bool m_bBoss = false;
  bool m_bDying = false;  // its death has been shown

 protected:
  float _HitBox(int box, float damage);
  float ScaleDamage(float damage) const;  // by the battle's mode
  // Where the values come from a level table, the monster's own ones scale them.
  void SetAttributes(unsigned short level, const std::vector<tagSTblBattleAttrValue>& values,
                     bool scaled = false);
  unsigned short GetHitEffect() const;  // 0: none now
  void ShowDeath(bool mirrored);        // explosion, and the wreck of a ground unit

 private:
  struct Box {
    float m_fLife, m_fThreshold;  // the latter -1: none
    bool m_bOpen;
    bool IsActive() const { return m_bOpen && m_fLife > 0; }
  };
  using Form = std::vector<Box>;
  float _HitOneBox(unsigned box, float damage);
  void WearThreshold(unsigned box, float damage);
  Form* CurrentForm();
  const Form* CurrentForm() const { return const_cast<CoreEnemy*>(this)->CurrentForm(); }
  Box* FindBox(unsigned form, unsigned box);
  void AddDefaultBoxes(size_t forms);
  ModelShape DefaultShape() const;
  void ShowHitEffect();
  void ShowBlood();
  void Die();

  std::vector<ModelForm> m_oVecForm;
  std::vector<Form> m_oVecBoxes;
  unsigned char m_nForm = 0;
  bool m_bDefaultBox = false, m_bBoxLife = false;
  bool m_bHurtRequest = false;
  RedFlash m_oRedFlash;
};
