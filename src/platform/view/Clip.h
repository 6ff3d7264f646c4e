#pragma once
// An animation: a tree of named nodes with a timeline at 24 frames a second. It comes from a signed, data-only file,
// so nothing in it runs. Clips go on while they are off the screen.
#include <QByteArray>
#include <functional>
#include <memory>

#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"

class Clip : public Sprite {
 public:
  static inline const QString kEnded = QStringLiteral("ClipEnded");  // stopped by its own end rule

  // Decodes later, never inside the call, and answers with a fresh tree, or with none when the bytes are damaged
  // or not signed. The answer does not come once `owner` has ended.
  static void decode(const QByteArray& file, Notifier* owner, std::function<void(std::unique_ptr<Clip>)> done);
  // A clip that the application carries (":/clips/<name>"); an unknown name gives an empty clip.
  static std::unique_ptr<Clip> carried(const QString& name);

  ~Clip() override;
  void play();               // from the frame shown
  void stop();               // at the frame shown
  void playFrom(int frame);  // frames count from 1
  void stopAt(int frame);
  int frame() const;
  int frameCount() const;
  bool isPlaying() const;
  Clip* child(const QString& name) const;  // a direct child node, or none

 private:
  friend class ClipFile;
  struct Node;
  explicit Clip(std::unique_ptr<Node> node);
  std::unique_ptr<Node> node_;
};
