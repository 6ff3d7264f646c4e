/*
 * Checks how a Notifier hands events to its listeners: by name and by event class, in the order of
 * registration, and onward through a relay. Listeners note what they hear in a list, so one
 * comparison shows order, repetition and omission.
 */
#include <memory>
#include <stdexcept>

#include "platform/core/Event.h"
#include "testing.h"

namespace {
struct Scored : Event {
  explicit Scored(int pointsIn) : Event("Scored"), points(pointsIn) {}
  int points;
};

struct Listener : Notifier {
  std::vector<int> heard;
  void onScored(const Scored& event) { heard.push_back(event.points); }
  void onPlain() { heard.push_back(-1); }
};

TEST(Event, ReachesTheClassItNamesInOrderAndOnce) {
  Notifier source;
  Listener listener;
  source.listen("Scored", &listener, &Listener::onPlain);
  source.listen("Scored", &listener, &Listener::onScored);
  source.listen("Scored", &listener, &Listener::onScored);
  source.raise(Scored(3));
  // Only onPlain takes this one, as onScored needs a Scored. Its double registration above counts
  // once, so 3 is heard once.
  source.raise("Scored");  // shares the text, but carries no points
  EXPECT_EQ(listener.heard, (std::vector{-1, 3, -1}));
}

TEST(Event, HandlersMayFailEndAndDestroy) {
  auto source = std::make_unique<Notifier>();
  auto doomed = std::make_unique<Listener>();
  Listener last;
  source->listen("Go", &last, [] { throw std::runtime_error("one handler's own trouble"); });
  source->listen("Go", &last, [&] { doomed.reset(); });
  source->listen("Go", doomed.get(), &Listener::onPlain);
  source->listen("Go", &last, [&] { source.reset(); });
  source->listen("Go", &last, &Listener::onPlain);
  // The throwing handler must not stop the rest, the destroyed Listener must be passed over, and
  // the last handler must run although source is already gone.
  source->raise("Go");
  EXPECT_EQ(last.heard, std::vector{-1});
}

TEST(Event, RelayedWithItsFields) {
  Notifier inner, outer;
  Listener listener;
  outer.relay(inner, {"Scored", "Other"});
  outer.listen("Scored", &listener, &Listener::onScored);
  inner.raise(Scored(7));
  // Ends the listening at outer only; inner still raises the 8, which must not be heard.
  outer.unlisten("Scored", &listener);
  inner.raise(Scored(8));
  EXPECT_EQ(listener.heard, std::vector{7});
}
}  // namespace
