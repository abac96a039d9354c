/*
 * Registers the bag's two dialogs with their makers, and the multi-use data as the model to
 * destroy on forget.
 */
#include "features/feature.h"

#include "features/bag/item_bag_dialog.h"
#include "features/bag/item_multi_use.h"

Feature bagFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogBag, makeWnd<ItemBagDialog>},
                                          {kDialogItemMultiUse, makeItemMultiUseWnd}};
  return {.dialogs = dialogs, .forget = destroyModels<ItemMultiUseData>};
}
