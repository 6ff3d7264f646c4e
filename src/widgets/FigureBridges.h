#pragma once
// The ways to the two figure renderers, which are packages of their own: one draws people, one draws pets. A
// bridge makes its renderer and shows it once its figure is told to. Without the package nothing shows, and
// every motion ends a moment after it was asked for.
#include <functional>

#include "platform/core/ClassRegistry.h"
#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"
#include "widgets/OnStage.h"

// What a renderer tells its host: the figure and its motion have loaded; a motion has ended or could not be
// loaded; the figure asked for is the one that already stands there.
struct FigureCallbacks {
  std::function<void()> loaded;
  std::function<void(int motionNumber)> motionPlayed = {};
  std::function<void()> shownAgain = {};
};

struct FigureRenderer : Sprite {
  virtual void initRenWuPane(const FigureCallbacks& callbacks) = 0;
  virtual void playActionByMotionNumber(int motionNumber, int playType) = 0;
  virtual void clear() = 0;
};

struct PeopleRenderer : FigureRenderer {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillrw.Main");
  virtual void setRenWuInfoByStr(const QString& cdnUrl, const QString& figure) = 0;
  // These take effect with the next motion that is played.
  virtual void setRoleNumber(int roleNumber) = 0;
  virtual void setMagicNumber(int magicNumber) = 0;
  virtual void setGiftPic(Sprite* giftPic) = 0;    // what the figure holds during that motion
  virtual void setSkillPic(Sprite* skillPic) = 0;  // stays until another one or none is set
  virtual void dealShowRenWu() = 0;
  virtual void changeChoseColor(const QString& type, int colorId) = 0;
};

struct PetRenderer : FigureRenderer {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillgamepetfigure.Main");
  virtual void setPetInfo(const QString& cdnUrl, int petId, int colorId) = 0;
  virtual void setItemPic(Sprite* itemPic) = 0;  // what the pet has with it during the next motion
  virtual void dealShowFigure() = 0;
  virtual void changeChoseColor(int colorId) = 0;
  virtual int getPetId() const = 0;  // 0 for none
  virtual int getMotionNumber() const = 0;
};

template <class Renderer>
class FigureBridge : public Sprite {
 public:
  explicit FigureBridge(const FigureCallbacks& callbacks)
      : renderer_(ClassRegistry::create<Renderer>(Renderer::kClass)),
        end_([this, tell = callbacks.motionPlayed] {
          if (tell) tell(motionNumber_);
        }) {
    if (renderer_) renderer_->initRenWuPane(callbacks);
  }
  void playActionByMotionNumber(int motionNumber = 1, int playType = 1) {  // type 0: the last picture
    motionNumber_ = motionNumber;
    renderer_ ? renderer_->playActionByMotionNumber(motionNumber, playType) : end_.once(0);
  }
  // The figure goes, and nothing of it arrives later.
  void clear() {
    if (renderer_) renderer_->clear();
  }

 protected:
  // Nobody is stretched with the stage; his feet stay on the ground.
  void showOn(QPointF feet) {
    keepUpright(*renderer_, feet);
    add(*renderer_);
  }
  std::unique_ptr<Renderer> renderer_;

 private:
  int motionNumber_ = 0;
  Timer end_;
};

class PeopleUtil : public FigureBridge<PeopleRenderer> {
 public:
  static constexpr QPointF kFeet{25, 108};
  static double top() { return kFeet.y() * (1 - ApplicationConst::uprightHeight()); }  // above the head

  using FigureBridge::FigureBridge;
  void setRenWuInfoByStr(const QString& cdnUrl, const QString& figure);
  void setRoleNumber(int roleNumber);
  void setMagicNumber(int magicNumber);
  void setGiftPic(Sprite* giftPic);
  void setSkillPic(Sprite* skillPic);
  void dealShowRenWu();
  void changeChoseColor(const QString& type, int colorId);
};

class PetFigureUtil : public FigureBridge<PetRenderer> {
 public:
  using FigureBridge::FigureBridge;
  void setPetInfo(const QString& cdnUrl, int petId, int colorId);
  void setItemPic(Sprite* itemPic);
  void dealShowFigure();
  void removePetFigure() { removeAll(); }
  void changeChoseColor(int colorId);
  int getPetId() const { return renderer_ ? renderer_->getPetId() : 0; }
  int getMotionNumber() const { return renderer_ ? renderer_->getMotionNumber() : 0; }
};
