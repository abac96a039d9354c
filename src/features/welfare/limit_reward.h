#pragma once

// Opens the limited reward, if one is running and the role hasn't been shown it today.
void OfferLimitRewardOnceADay();
