#pragma once
// The entry classes of the packages, found by their full names. Others know a class only by an interface
// from the shared code. A name that no loaded package has brought is absent, and so is a class without that
// interface.
//
// A package enters its class in the class's source file. The class lives in a namespace named after the
// package, since all packages end up in one process:
//   const EntryClass<news::MainCDC> kEntry("com.example.news.main.MainCDC");
#include <QHash>
#include <memory>

#include "platform/core/Event.h"

class ClassRegistry {
 public:
  // A new object, or none.
  template <class Interface>
  static std::unique_ptr<Interface> create(const QString& name) {
    std::unique_ptr<Notifier> object = createObject(name);
    auto wanted = dynamic_cast<Interface*>(object.get());
    if (wanted) object.release();
    return std::unique_ptr<Interface>(wanted);
  }

  // What the class does without an object: one helper for the whole run, or none.
  template <class Interface>
  static Interface* classWide(const QString& name) {
    return dynamic_cast<Interface*>(classWideHelper(name));
  }

 private:
  template <class Class, class ClassWide>
  friend struct EntryClass;
  struct Entry {
    std::unique_ptr<Notifier> (*create)();
    Notifier* (*classWide)();
  };

  static QHash<QString, Entry>& entries();
  static void enter(const char* name, const Entry& entry);
  static std::unique_ptr<Notifier> createObject(const QString& name);
  static Notifier* classWideHelper(const QString& name);
};

template <class Class, class ClassWide = Notifier>
struct EntryClass {
  explicit EntryClass(const char* name) {
    ClassRegistry::enter(name, {[]() -> std::unique_ptr<Notifier> { return std::make_unique<Class>(); },
                                []() -> Notifier* {
                                  static ClassWide helper;
                                  return &helper;
                                }});
  }
};
