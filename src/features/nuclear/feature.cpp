#include "features/feature.h"

#include "features/nuclear/nuclear_crisis_data.h"
#include "features/nuclear/nuclear_crisis_wnd.h"

Feature nuclearFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogNuclearCrisis, makeWnd<NuclearCrisisWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<NuclearCrisisData>};
}
