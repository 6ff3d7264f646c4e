#pragma once
// The ways to the two figure renderers, which are packages of their own: one draws people, one draws pets. A
// bridge makes its renderer and shows it once its figure is told to. Without the package every call does
// nothing.
#include <functional>

#include "platform/view/Sprite.h"

// What a renderer tells its host: the figure and its motion have loaded; a motion has ended or could not be
// loaded; the figure asked for is the one that already stands there.
struct FigureCallbacks {
  std::function<void()> loaded;
  std::function<void(int motionNumber)> motionPlayed = {};
  std::function<void()> shownAgain = {};
};

struct PeopleRenderer : Sprite {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillrw.Main");
  virtual void initRenWuPane(const FigureCallbacks& callbacks) = 0;
  virtual void setRenWuInfoByStr(const QString& cdnUrl, const QString& figure) = 0;
  // These three take effect with the next motion that is played.
  virtual void setRoleNumber(int roleNumber) = 0;
  virtual void setMagicNumber(int magicNumber) = 0;
  virtual void setGiftPic(Sprite* giftPic) = 0;  // what the figure holds
  virtual void playActionByMotionNumber(int motionNumber, int playType) = 0;
  virtual void dealShowRenWu() = 0;
  virtual void changeChoseColor(const QString& type, int colorId) = 0;
};

struct PetRenderer : Sprite {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillgamepetfigure.Main");
  virtual void initRenWuPane(const FigureCallbacks& callbacks) = 0;
  virtual void setPetInfo(const QString& cdnUrl, int petId, int colorId) = 0;
  virtual void playActionByMotionNumber(int motionNumber, int playType) = 0;
  virtual void dealShowFigure() = 0;
};

class PeopleUtil : public Sprite {
 public:
  explicit PeopleUtil(const FigureCallbacks& callbacks);
  void setRenWuInfoByStr(const QString& cdnUrl, const QString& figure);
  void setRoleNumber(int roleNumber);
  void setMagicNumber(int magicNumber);
  void setGiftPic(Sprite* giftPic);
  void playActionByMotionNumber(int motionNumber, int playType = 1);  // type 0 shows a motion's last picture
  void dealShowRenWu();
  void changeChoseColor(const QString& type, int colorId);

 private:
  std::unique_ptr<PeopleRenderer> renderer_;
};

class PetFigureUtil : public Sprite {
 public:
  explicit PetFigureUtil(const FigureCallbacks& callbacks);
  void setPetInfo(const QString& cdnUrl, int petId, int colorId);
  void playActionByMotionNumber(int motionNumber = 1, int playType = 1);
  void dealShowFigure();
  void removePetFigure() { removeAll(); }

 private:
  std::unique_ptr<PetRenderer> renderer_;
};
