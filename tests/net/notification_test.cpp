#include "net/notification.h"

#include <gtest/gtest.h>

namespace {
struct Listener : engine::Ref {
  std::string heard;
  void Hear(const Notice& notice) { heard += notice.name + std::to_string(notice.value); }
};
}  // namespace

TEST(Notification, EachBindingHearsEachPostUntilItIsRemoved) {
  KXNotification& centre = *KXNotification::GetInstance();
  const auto a = engine::make<Listener>(), b = engine::make<Listener>();
  centre.BindNotification(a.get(), "X", &Listener::Hear);
  centre.BindNotification(a.get(), "X", &Listener::Hear);
  centre.BindNotification(b.get(), "X", &Listener::Hear);
  centre.PostNotification("X", nullptr, 1);
  EXPECT_EQ(a->heard, "X1X1");
  centre.RemoveNotification(a.get(), "X");
  centre.RemoveNotification(a.get(), "Y");
  centre.PostNotification("X", nullptr, 2);
  EXPECT_EQ(a->heard, "X1X1X2");
  centre.RemoveAllNotifications(a.get());
  centre.PostNotification("X", nullptr, 3);
  EXPECT_EQ(a->heard, "X1X1X2");
  EXPECT_EQ(b->heard, "X1X2X3");
  KXNotification::DestroyInstance();
  engine::events().post("X");
  EXPECT_EQ(b->heard, "X1X2X3");
}

TEST(Notification, ATargetThatHasGoneIsNotCalled) {
  auto target = engine::make<Listener>();
  KXNotification::GetInstance()->BindNotification(target.get(), "X", &Listener::Hear);
  target = nullptr;
  KXNotification::GetInstance()->PostNotification("X");
  KXNotification::DestroyInstance();
}
