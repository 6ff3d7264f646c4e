#pragma once
// Notices between the parts of the program. A part raises an event on itself; whoever listens is called at
// once, in the order of listening. Nothing bubbles: a part that wants to pass a notice on relays it.
#include <QString>
#include <array>
#include <cstring>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <typeindex>
#include <vector>

// A plain event is only its type text. Typed events derive from it and add fields; one may share a plain
// event's type text, so a handler names the class it expects and is skipped for any other.
struct Event {
  explicit Event(QString typeIn) : type(std::move(typeIn)) {}
  Event(const Event&) = default;
  Event& operator=(const Event&) = default;
  virtual ~Event() = default;

  QString type;
};

template <class T>
concept Lambda = std::is_class_v<T>;

// Base of everything that raises events or listens to them. A listener may raise, stop listening or destroy
// either side while an event is running. What a handler throws reaches neither the others nor the raiser.
class Notifier {
 public:
  Notifier() = default;
  Notifier(const Notifier&) = delete;
  Notifier& operator=(const Notifier&) = delete;
  virtual ~Notifier() = default;

  // Calls the handler at every event of this type until `owner` ends. Handlers are members of the owner or
  // lambdas, with or without the event. Listening twice with the same member leaves one; each lambda counts.
  template <class Owner, class Base, class E>
  void listen(const QString& type, Owner* owner, void (Base::*handler)(const E&)) {
    add(type, owner, identity(handler), [owner, handler](const Event& event) {
      if (auto typed = dynamic_cast<const E*>(&event)) (owner->*handler)(*typed);
    });
  }
  template <class Owner, class Base>
  void listen(const QString& type, Owner* owner, void (Base::*handler)()) {
    add(type, owner, identity(handler), [owner, handler](const Event&) { (owner->*handler)(); });
  }
  template <Lambda Action>
  void listen(const QString& type, Notifier* owner, Action action) {
    if constexpr (std::invocable<Action>) {
      add(type, owner, {}, [action](const Event&) mutable { action(); });
    } else {
      add(type, owner, {}, [action](const Event& event) mutable {
        if (auto typed = dynamic_cast<decltype(eventTakenBy(&Action::operator()))>(&event)) action(*typed);
      });
    }
  }

  // The same for a typed event, which the handler names: listen(this, &Lobby::enterGameRoom).
  template <class Owner, class Base, class E>
  void listen(Owner* owner, void (Base::*handler)(const E&)) {
    listen(E::kType, owner, handler);
  }
  template <Lambda Action>
  void listen(Notifier* owner, Action action) {
    listen(std::remove_pointer_t<decltype(eventTakenBy(&Action::operator()))>::kType, owner, action);
  }

  // Ends all listening of `owner` to events of this type here.
  void unlisten(const QString& type, const Notifier* owner);
  bool isListenedTo(const QString& type) const;

  void raise(const Event& event);
  void raise(const QString& type) { raise(Event(type)); }

  // Raises every event of these types that `source` raises on this object too, fields and all.
  void relay(Notifier& source, std::initializer_list<QString> types);

  // Becomes empty when this object has ended.
  std::weak_ptr<void> life() const;

 protected:
  void endLife() { life_.reset(); }  // for a base class whose end raises events

 private:
  struct Identity {  // of a member function; none for a lambda
    std::type_index kind;
    std::array<char, 2 * sizeof(void*)> code;
    bool operator==(const Identity&) const = default;
  };
  struct Listener {
    QString type;
    const Notifier* owner;
    std::weak_ptr<void> ownerLife;
    std::optional<Identity> identity;
    std::function<void(const Event&)> call;
    bool ended = false;
  };

  template <class Action, class E>
  static const E* eventTakenBy(void (Action::*)(const E&) const);
  template <class Action, class E>
  static const E* eventTakenBy(void (Action::*)(const E&));
  template <class Handler>
  static Identity identity(Handler handler) {
    Identity result{std::type_index(typeid(Handler)), {}};
    static_assert(sizeof(handler) <= sizeof(result.code));
    std::memcpy(result.code.data(), &handler, sizeof(handler));
    return result;
  }
  void add(const QString& type, Notifier* owner, std::optional<Identity> identity,
           std::function<void(const Event&)> call);

  std::vector<std::shared_ptr<Listener>> listeners_;
  mutable std::shared_ptr<void> life_;
};

// A pointer to something that others own; it points to nothing once that has ended.
template <class T>
class Weak {
 public:
  Weak(T* object = nullptr) : object_(object) {
    if (object) life_ = object->life();
  }
  T* get() const { return life_.expired() ? nullptr : object_; }
  T* operator->() const { return get(); }
  T& operator*() const { return *get(); }
  explicit operator bool() const { return get() != nullptr; }
  bool hasEnded() const { return object_ && life_.expired(); }

 private:
  T* object_;
  std::weak_ptr<void> life_;
};
