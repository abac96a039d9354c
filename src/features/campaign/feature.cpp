#include "features/feature.h"

#include "features/campaign/hero_campaign_data.h"

Feature campaignFeature() { return {.forget = destroyModels<HeroCampaignData>}; }
