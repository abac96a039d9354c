#pragma once
#include <functional>
#include <string>

#include "features/common/count_choice.h"
#include "net/wire/fields.h"

// What the stores have in common.

std::string ItemPicture(Word item);
void TellPurchase(Word item, int64_t count, uint32_t text = 1000198);

// If the player can't, he is offered a way to more. Other kinds of money are the server's to check.
enum PriceKind : Byte {
  kPaidInGold = 1,
  kPaidInDiamonds = 2,
  kPaidInZiZuan = 3,
  kPaidInCrystals = 5,
  kPaidInHonor = 11
};
bool CanPay(Byte kind, int64_t price);
uint32_t Affordable(int64_t held, int64_t unitPrice);  // none of what has no price

// How many of an item the player gives back, for a mode's own money.
struct Sale {
  const char* layout = "Normal_Plane_Resolve.json";
  Word item = 0;
  int64_t held = 0, unitPrice = 0, start = 1;
  CountChoice::Slider slider = CountChoice::Snaps;
  bool countOnIcon = true;
  std::string money;  // its picture; with the captions, none keeps the layout's own
  uint32_t incomeCaption = 0, priceCaption = 0;
  std::function<void(Int count)> onConfirm;
};
void ShowSaleDialog(const Sale& sale);
