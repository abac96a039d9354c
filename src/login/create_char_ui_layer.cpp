/*
 * Runs the screen where a new player picks one of two figures and a name. InitLayer binds the
 * widgets, draws a first name and builds both figures, of which one is visible at a time. A choice
 * stores the figure in CreateCharData, rolls a new name and slides the figure in. Rolled, typed
 * and confirmed names go through CheckTextFieldName, whose result in m_bNameValid decides whether
 * Confirm sends anything. A refusal from the server ends in OnRefusal, and the player can try
 * again.
 */
#include "login/create_char_ui_layer.h"

#include "base/text.h"
#include "battle/barrage/random.h"
#include "effects/primitives/spiner.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "model/create_char_data.h"
#include "net/port.h"
#include "platform/sdk_manager.h"
#include "ui/global_logic_data.h"
#include "ui/layout_helpers.h"
#include "ui/message_wnd.h"
#include "ui/shader_effects.h"

using namespace engine;

CreateCharUILayer::CreateCharUILayer() { SDKManager::RegisterFinish(); }
CreateCharUILayer::~CreateCharUILayer() = default;

void CreateCharUILayer::InitLayer() {
  // Set ahead of the layout check, so the model has a figure even if the layout fails to load. It
  // agrees with the left box and the first figure, which are selected and shown below.
  CreateCharData::GetInstance()->setRoleGender(CreateCharData::kFirstFigure);
  const auto layout = loadLayout("Login_Choice_Role.json");
  if (!layout) return;
  m_oRoot = layout.get();
  m_oWordFilter.Init("wordlist.txt");
  const Size screen = director().getDesignSize();
  layout->setAnchor(0.5f, 0.5f);
  layout->setPosition(screen.width / 2, screen.height / 2);
  add(layout);

  Ui confirm, girl, boy;
  m_oRoot.Find(this, {
                         {"Label_Name_Error", m_oError},
                         {"TextField_Name", m_oName},
                         {"CheckBox_Left", m_oLeft},
                         {"CheckBox_Right", m_oRight},
                         {"Button_Login_Sifter", &CreateCharUILayer::Dice},
                         {"Button_Tips_Confirm", confirm, &CreateCharUILayer::Confirm},
                         {"Button_Login_Choice_Boy", &CreateCharUILayer::ChooseFirst},
                         {"Button_Login_Choice_Girl", &CreateCharUILayer::ChooseSecond},
                         {"Image_Login_Choice_Girl_Bg", girl, Ui::Hidden},
                         {"Image_Login_Choice_Boy_Bg", boy, Ui::Hidden},
                     });
  m_oError.Text(GetStr(1000531));
  m_oName.Text(CreateCharData::GetInstance()->RandomName());
  // The first name is taken as valid without a check if the field exists; Confirm checks it again
  // before sending.
  m_bNameValid = bool(m_oName);
  ReplaceTextFieldFunction(m_oName.As<TextField>(),
                           guarded(this, [this](const std::string&) { CheckTextFieldName(); }));
  RunLiuGuangEffect(confirm, 0, 0.7f, 1.1f, true, false);
  m_oLeft.Select();
  MakeFigure(m_oFigures[0], girl, {25, -50}, "Z_01_rw");
  MakeFigure(m_oFigures[1], boy, {}, "Z_02_rw");
  // Both figures are built now, so that a choice later only has to switch and move them.
  if (m_oFigures[1].node) m_oFigures[1].node->setVisible(false);
}

// The place widget is hidden and serves only for its position and its parent. If it is missing,
// the figure's node stays null, which ShowRoleImage and InitLayer test for.
void CreateCharUILayer::MakeFigure(Figure& figure, const Ui& place, Vec2 offset, const std::string& name) {
  if (!place) return;
  const std::string path = "uieffect/plane_effect/" + name + "/" + name;
  // Kept because ShowRoleImage moves the node away from here and needs the spot to slide back to.
  figure.home = place.Get()->getPosition() + offset;
  figure.node = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
  figure.node->setPosition(figure.home);
  if (figure.node->isLoaded()) figure.node->play(size_t{0}, 0);
  place.Get()->getParent()->add(figure.node, 1);
}

void CreateCharUILayer::ShowRoleImage(int figure) {
  if (figure != 1 && figure != 2) return;
  const auto& [shown, home] = m_oFigures[figure - 1];
  // Figures count from 1 and the array from 0, so the other one is at 2 - figure: index 1 for
  // figure 1, index 0 for figure 2.
  const auto& hidden = m_oFigures[2 - figure].node;
  if (hidden) hidden->setVisible(false);
  if (!shown) return;
  shown->setVisible(true);
  // A slide still running from an earlier choice would pull against the new one.
  shown->stopAllActions();
  shown->setOpacity(0);
  // Figure 1 starts 200 to the left of its home and figure 2 as far to the right. The slide takes
  // half a second, the fade a whole one.
  shown->setPosition(home + Vec2{figure == 1 ? -200.f : 200.f, 0});
  shown->run(together({fadeIn(1), ease(Ease::Out, moveTo(0.5f, home), 4)}));
}

void CreateCharUILayer::Choose(int figure) {
  CreateCharData::GetInstance()->setRoleGender(figure == 1 ? CreateCharData::kFirstFigure
                                                           : CreateCharData::kSecondFigure);
  // Replaces the name in the field, a typed one included.
  Dice();
  // Both boxes are set, so that one is marked and the other cleared whichever was tapped.
  m_oLeft.Select(figure == 1);
  m_oRight.Select(figure == 2);
  ShowRoleImage(figure);
}

// --- The name ---

std::string CreateCharUILayer::GetName() const {
  const auto* const field = m_oName.As<TextField>();
  return field ? field->getString() : "";
}

void CreateCharUILayer::Dice() {
  m_oName.Text(CreateCharData::GetInstance()->RandomName());
  CheckTextFieldName();
}

void CreateCharUILayer::CheckTextFieldName() {
  const std::string name = GetName();
  const int length = UTF8StrLen(name.c_str());
  // False until the last branch is reached, so that each rejection leaves the name invalid.
  m_bNameValid = false;
  // The limits are inclusive: 4 and 12 pass, 3 and 13 do not. The length comes from UTF8StrLen,
  // while the word filter below is given the size in bytes.
  if (length < 4 || length > 12) {
    m_oError.Text(GetStr(1000554));
  } else if (m_oWordFilter.FindKeyWord(name.c_str(), int(name.size()))) {
    m_oError.Text(GetStr(1000555));
  } else {
    m_oError.Text(GetStr(1000556 + RandValue(3)));
    m_bNameValid = true;
  }
}

void CreateCharUILayer::Confirm() {
  CheckTextFieldName();  // it may have been typed without the platform's edit box
  if (!m_bNameValid) return;
  CreateCharData* const data = CreateCharData::GetInstance();
  data->setRoleName(GetName());
  data->SendPacket(guarded(this, [this](int code) { OnRefusal(code); }));
}

// Codes 22 to 25 have their own texts, 1000071 to 1000074: code 24 gives 1000071 + 24 - 22 =
// 1000073. Code 23 also brings up a message in the centre. Other codes share 1000075, which gets
// the code as its argument.
void CreateCharUILayer::OnRefusal(int code) {
  net::port().stopWaiting();
  constexpr int kFirst = 22, kTaken = 23, kLast = 25;
  if (code == kTaken) MessageWnd::CenterMessage(GetStr(1000069));
  if (code >= kFirst && code <= kLast)
    m_oError.Text(GetStr(uint32_t(1000071 + code - kFirst)));
  else
    m_oError.Text(GetStr(1000075, code));
}
