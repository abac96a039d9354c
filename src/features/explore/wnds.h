#pragma once

void ShowAcceptTeasureBoxWnd();  // the area's reward, to claim once it is due
