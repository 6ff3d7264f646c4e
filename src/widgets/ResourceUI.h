#pragma once
// A picture or an animation of the content server on the screen, one at a time; the suffix of its address
// tells which. It is fetched, checked and decoded here, and its file kept under its resource name (SaveData).
// Raises kLoaded when something new shows and kFailed when it cannot be had; nothing is tried again by
// itself.
#include <memory>

#include "platform/view/Clip.h"
#include "platform/view/Picture.h"
#include "rules/LoaderByteUI.h"

struct ResourceFit {
  QSizeF size = {0, 0};    // it is stretched to this; 0 keeps its own width or height
  bool isCentred = false;  // around the origin; else it begins there
  bool isWhole =
      false;            // it keeps its proportions and is only ever made smaller, until it fits into the size
  bool isKept = false;  // asking again for what is here or on its way fetches nothing
  double round = 0;     // the radius of a portrait's corners, as a share of its shorter side
};

class ResourceUI : public Sprite {
 public:
  static inline const QString kLoaded = QStringLiteral("loadComplete");
  static inline const QString kFailed = QStringLiteral("IoErrorHandlerEvet");

  explicit ResourceUI(const ResourceFit& fit = {}) : fit_(fit) {}

  // What showed before goes at once, and what still was on its way never comes. Answers later, but for
  // something `isKept` that is asked for again. Without a name no file is kept.
  void load(const QString& url, const QString& resourceName = {});
  void clear();

  bool isLoaded() const { return clip_ || !picture_.isEmpty(); }
  std::shared_ptr<Clip> clip() const { return clip_; }  // the animation, if it is one

 protected:
  void put(Sprite& content);  // where what has come stands, and as large; until something else is wanted

 private:
  void decode(const QByteArray& file);
  void show(Sprite& content);
  void scale(Sprite& content) const;
  void failDamaged();
  void fail();

  ResourceFit fit_;
  QString url_, resourceName_;
  LoaderByteUI loader_{[this](const QByteArray& file) { decode(file); }, [this] { fail(); }};
  std::unique_ptr<Notifier> request_;  // ends with the request, and no answer comes after that
  Bitmap picture_;
  std::shared_ptr<Clip> clip_;
};
