#pragma once
#include <cstdint>
#include <string>

// Hands the purchase of a row of CTblRecharge, for real money, to the platform. Only the game server tells
// the outcome, by a notice of its own.
void PurchaseProduct(uint16_t recharge, const std::string& customData = {});
