/*
 * Keeps listeners in the order they were added and calls those whose type text matches an event.
 * Their records are shared, so raise() works on its own copy of the list while handlers change the
 * real one. Weak life tokens tell it which owners have ended.
 */
#include "platform/core/Event.h"

#include <QDebug>
#include <algorithm>

std::weak_ptr<void> Notifier::life() const {
  if (!life_) life_ = std::make_shared<char>();
  return life_;
}

void Notifier::add(const QString& type, Notifier* owner, std::optional<Identity> identity,
                   std::function<void(const Event&)> call) {
  // Without this, a new owner at a dead one's address could pass for already known below.
  std::erase_if(listeners_, [](const auto& listener) { return listener->ownerLife.expired(); });
  const bool known =
      identity && std::ranges::any_of(listeners_, [&](const auto& listener) {
        return listener->owner == owner && listener->identity == identity && listener->type == type;
      });
  if (known) return;
  listeners_.push_back(
      std::make_shared<Listener>(Listener{type, owner, owner->life(), identity, std::move(call)}));
}

void Notifier::unlisten(const QString& type, const Notifier* owner) {
  std::erase_if(listeners_, [&](const auto& listener) {
    const bool match = listener->owner == owner && listener->type == type;
    // A raise() under way still holds this record in its copy and skips it by this mark.
    if (match) listener->ended = true;
    return match;
  });
}

bool Notifier::isListenedTo(const QString& type) const {
  return std::ranges::any_of(listeners_, [&](const auto& listener) {
    return listener->type == type && !listener->ownerLife.expired();
  });
}

void Notifier::raise(const Event& event) {
  std::vector<std::shared_ptr<Listener>> called;  // the list may change while the handlers run
  for (const auto& listener : listeners_)
    if (listener->type == event.type) called.push_back(listener);
  for (const auto& listener : called) {
    if (listener->ended || listener->ownerLife.expired()) continue;
    try {
      listener->call(event);
    } catch (const std::exception& failure) {
      qWarning("A handler of %s failed: %s", qPrintable(event.type), failure.what());
    }
  }
}

void Notifier::relay(Notifier& source, std::initializer_list<QString> types) {
  // The cast picks the overload that takes an Event; being a member, it leaves one listener when a
  // type is relayed twice.
  for (const QString& type : types)
    source.listen(type, this, static_cast<void (Notifier::*)(const Event&)>(&Notifier::raise));
}
