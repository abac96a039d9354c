/*
 * Builds a window from one layout file once the base class is initialised.
 */
#include "dialogs/template_dialog.h"

void TemplateDialog::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("ceshiyong.json");
}

engine::RefPtr<UIBaseWnd> makeTemplateDialog() { return engine::make<TemplateDialog>(); }
