#pragma once
// Somebody waits. While one of these lives, the waiting form covers the screen with its words; of several,
// the latest has the say. It may be copied, and the wait ends with the last copy:
//
//   request_.post(url, body, [this, wait = Waiting("Connecting...")](const QByteArray& answer) { ... }, ...);
#include <QString>
#include <functional>
#include <memory>

class Waiting {
 public:
  Waiting() = default;  // nobody waits
  explicit Waiting(const QString& words);

  // From here on this shows it: the words of the latest wait, and whether it has just begun; none once
  // nothing is awaited any more. Older waits stay with the form of before.
  using Form = std::function<void(const QString* words, bool isNew)>;
  static void showOn(Form form);

 private:
  std::shared_ptr<void> end_;
};
