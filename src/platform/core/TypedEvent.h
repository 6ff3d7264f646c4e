#pragma once
// An event with fields, whose handlers read them as its members:
//   struct TouchSeatFields { int chair = -1; };
//   using TouchSeatEvent = TypedEvent<"TouchSeatEvent", TouchSeatFields>;
//   raise(TouchSeatEvent({.chair = 3}));
#include "platform/core/Event.h"
#include "platform/core/LiteralText.h"

template <LiteralText kText, class Fields>
struct TypedEvent : Event, Fields {
  static constexpr QLatin1String kType{kText.text, sizeof(kText.text) - 1};
  TypedEvent(Fields fields = {}) : Event(kType), Fields(std::move(fields)) {}
};
