#pragma once
#include <optional>

#include "base/choices.h"
#include "features/common/rewards.h"

class ItemObject;
struct tagGMPKG_MEMBER_PIECE_COM_ACK;

// What pieces of a plane make, with a material.
struct PieceRecipe {
  static std::optional<PieceRecipe> Of(Word piece, bool higher);
  static std::vector<Word> Pieces(bool higher);  // those held most first

  // How often to compose when one or ten are asked for; 0: the player lacks something and has been told.
  // Only the normal recipes make fewer than ten, and only they can do without their material.
  Byte CountFor(uint32_t wanted, bool withoutMaterial) const;

  bool higher = false;
  Word piece = 0, material = 0;
  uint32_t pieces = 0, materials = 0;
  tagSTblItemCount result;
};

// The page of the plane shop on which pieces are composed. It works on the shop's layout.
class PieceComposePage : public engine::Node {
 public:
  PieceComposePage(Choices* window, const Ui& layout);
  ~PieceComposePage() override;
  void Show(bool higher, Word piece = 0);  // 0: the first
  void Update();                           // what the player holds has changed
  void StopWaiting() { m_bEffectPlays = false; }

 private:
  Ui panel() const { return m_oPanels[m_bHigher]; }
  bool isBusy() const;
  void flip();
  void addPiece(Word piece);
  void showRecipe(bool quiet);
  void compose(uint32_t wanted);
  void showTip(std::function<void()> onConfirm);
  void send(const PieceRecipe& recipe, Byte count);
  void onComposed(const tagGMPKG_MEMBER_PIECE_COM_ACK& answer);

  Ui m_oPanels[2], m_oList, m_oWithoutMaterial;
  std::vector<Ui> m_oVecIcon;
  Word m_nPiece = 0;
  bool m_bHigher = false, m_bEffectPlays = false, m_bTip = true;
  OwnChoice m_oRecipe;  // its piece, below 0 that of a higher one
};
