#pragma once
// A figure that is put together from several files of the content server, and acts. One file brings the
// motion with its slots, the others what goes into them. The renderers of people and of pets have one each:
// they say which files they need and put them together; the puppet asks for all at once, changes nothing on
// the screen before the last one is here, moves the figure by the clock and tells when its motion has ended.
#include <map>

#include "widgets/FigureBridges.h"
#include "widgets/ResourceUI.h"

class PuppetUI : public Clip {
 public:
  struct File {
    QString part;         // what its renderer calls it
    QString url, stored;  // where it lies, and its local copy; both without the suffix
    bool isFresh =
        false;  // fetched anew each time: a motion used twice would still wear the last figure's parts
    QString needs = {};  // a clip without which the file counts as damaged
  };

  FigureCallbacks callbacks;

  // Answers later with `loaded`, or with the motion's end when a file cannot be had or there is none. The
  // figure stands still until then. A newer call takes the place of one that has not answered.
  void load(int motionNumber, int playType, const std::vector<File>& files);
  void clear();  // the figure goes at once, what isn't here yet never comes, and nobody is called

  // What was loaded, or none. After `loaded` the renderer takes everything off the puppet, puts the new
  // figure there and lets it act. `other` keeps step with the motion, as a pet's rocket does.
  bool isLoaded() const { return isLoaded_; }
  std::shared_ptr<Clip> clip(const QString& part, const QString& name = {}) const;
  void act(const std::shared_ptr<Clip>& motion, const std::shared_ptr<Clip>& other = nullptr);

  int motionNumber() const { return motionNumber_; }
  bool isShown() const { return isShown_; }  // what was asked for last is what the screen shows

  void setItemPic(Sprite* picture);                           // held during one motion
  void setSkillPic(Sprite* picture) { skillPic_ = picture; }  // in every motion, until another is set

  // Paints the part's own colour flat, or takes that paint off.
  static void dye(const Clip& part, std::optional<QRgb> color);

 private:
  void hear(const Event& answer);
  void step();
  void showFrame(int frame);
  void end();
  void tellEnd();

  std::map<QString, ResourceUI> assets_;
  std::vector<File> files_;
  size_t awaited_ = 0;
  bool hasFailed_ = false, isLoaded_ = false, isShown_ = false;
  int motionNumber_ = 0, playType_ = 1;

  std::shared_ptr<Clip> motion_, other_;
  Weak<Sprite> itemPic_, skillPic_;
  bool isItemShown_ = false;
  qint64 start_ = 0;
  Timer steps_{[this] { step(); }};
};
