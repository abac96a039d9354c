// The activities' own result codes.
#include "features/activity/ams_wnd.h"
#include "features/common/shortcuts.h"
#include "tables/picks.h"

namespace {
constexpr int kNeedsArenaRank = 1346;

// Codes and texts run in step.
struct Errors {
  enum Way { Toast, PlainToast, Recharge, PlainRecharge };
  int first, last;
  uint32_t text;
  Way way = Toast;
};
constexpr Errors kErrors[] = {
    {1300, 1301, 1000421},
    {1303, 1304, 1000423},
    {1305, 1305, 1000415, Errors::Recharge},
    {1306, 1306, 1000425},
    {1307, 1307, 1000416, Errors::Recharge},
    {1308, 1313, 1000426},
    {1314, 1314, 1000417, Errors::Recharge},
    {1315, 1316, 1000432},
    {1318, 1322, 1000434},
    {1323, 1323, 1000418, Errors::Recharge},
    {1324, 1324, 1000439},
    {1325, 1325, 1000419, Errors::Recharge},
    {1327, 1330, 1000440},
    {1332, 1333, 1000444},
    {1335, 1338, 1000446},
    {1339, 1343, 1000451},
    {1344, 1344, 1000450},
    {1345, 1345, 1000420, Errors::PlainRecharge},
    {1346, 1346, 1000457},
    {1347, 1348, 1000480},
    {1349, 1349, 1000573},
    {1351, 1351, 1000575},
    {1352, 1353, 1000582},
    {1354, 1363, 1000585},
    {1364, 1364, 1000595, Errors::PlainToast},
    {1365, 1367, 1000597},
};
}  // namespace

void AMSWnd::ShowErr(int code, int value) {
  if (code == kNeedsArenaRank && value < 1) return Confirm(GetStr(1000456), [] { OpenDialog(kDialogArena); });
  const Errors* const row = tables::firstWithin<Errors>(kErrors, &Errors::first, &Errors::last, code);
  if (!row) return ErrorWarning(code);
  std::string text = GetStr(row->text + uint32_t(code - row->first));
  if (row->way == Errors::Toast || row->way == Errors::Recharge) text = Format(text, value);
  if (row->way == Errors::Toast || row->way == Errors::PlainToast) return Toast(text);
  Confirm(text, OpenRechargeDialog);
}
