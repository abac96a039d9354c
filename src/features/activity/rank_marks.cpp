#include "features/activity/rank_marks.h"

#include "features/common/rank_rows.h"
#include "features/common/reward_offer.h"

void ShowRankBadge(const Ui& image, int64_t rank) {
  if (image.Show(rank >= 1 && rank <= 3).IsShown()) image.Image(MedalPicture(uint32_t(rank)));
}

void ShowRankHead(const Ui& row, uint16_t head) { row["Image_Head_Portrait_Icon"].Image(HeadPicture(head)); }
void ShowRankGround(const Ui& row, bool own) { ShowRowBackground(row["Image_Arena_Challenge_List_Bg"], own); }

void TapOpensCard(const Ui& widget, const std::string& roleName) {
  widget.Tap([roleName] { ShowPlayerCard(roleName); });
}
