#pragma once
// Lena at the whole program, told in words what to tap.
#include "Finger.h"
#include "Playing.h"

struct Customer : Playing {
  Customer() {
    signIn();
    chooseServer("1");
  }
  void TestBody() override {}

  World& world() { return servers.world; }
  Account& account() { return *world().account("lena"); }
  UserEntity& record() { return seat().myUserEntity; }  // what the client knows of her

  void rest() {  // until nothing is under way any more
    int turns = 0;
    waitFor([&] { return ++(HttpRequest::underWay() ? turns = 0 : turns) > 8; });
  }
  void pass(int seconds) {
    for (; seconds > 0; --seconds) {
      rest();
      clock.advance(1000);
    }
  }

  // One thing after another, parted by " > ", each once all that came before has been answered:
  //   Buy30VIPBtnPic       the topmost picture of this name, or text with these words
  //   BuyBtnPic#1          the second from below
  //   OKBtnPic?            if it comes before what follows
  //   Confirm              the answer to a question
  //   =Owl                 typed into the topmost field
  //   @360,690             this place
  //   ClickMailBtnEvent    opens a module, with nothing else open
  //   OpenGeRenEvent       the same with a main screen
  // False if something doesn't come.
  bool tapAll(const QString& things) {
    const QStringList all = things.split(" > ");
    for (qsizetype i = 0; i < all.size(); ++i) {
      rest();
      clock.advance(all[i] == "Confirm" ? 700 : 100);  // no letter takes an answer at once
      if (!tapOne(all[i], all.value(i + 1))) return false;
    }
    return true;
  }
  // The same before anything is answered.
  bool tapAtOnce(const QString& things) {
    return std::ranges::all_of(things.split(" > "),
                               [this](const QString& thing) { return tapOne(thing, {}); });
  }
  bool tapIfThere(const QString& thing) {
    Sprite* const found = find(thing);
    if (const auto field = dynamic_cast<InputField*>(found))
      field->setText(thing.mid(1).section('#', 0, 0));
    else if (found)
      tap(*found);
    return found;
  }

  QString question() {
    QStringList words;
    if (const auto form = findPart<CommonAskForm>(stage.root)) list(*form, words);
    return words.join(' ');
  }
  void read() {  // what became of a lost payment, if that stands there
    clock.advance(1000);
    if (PublicCommonUICollection::mustRead()) tapIfThere("Confirm");
  }

  QString missing;  // when something did not come

 private:
  bool tapOne(const QString& thing, const QString& next) {
    if (thing.endsWith("Event")) {
      seat().closePopUps();
      thing.startsWith("Open") ? seat().gameLobbyFooterPane.raise(thing)
                               : seat().moduleHost.open(Event(thing));
      return true;
    }
    const bool isOptional = thing.endsWith('?');
    const auto isThere = [&] {
      return thing.startsWith('@') || find(thing) || (isOptional && (next.startsWith('@') || find(next)));
    };
    if (!isThere() && !waitFor([&] { return clock.advance(5), isThere(); }, 300)) {
      QStringList seen;
      list(stage.root, seen);
      missing = thing + " among " + seen.join(", ");
      return false;
    }
    if (thing.startsWith('@')) {
      const QPointF place(thing.mid(1).section(',', 0, 0).toInt(), thing.section(',', 1).toInt());
      stage.fingerDown(0, place);
      stage.fingerUp(0, place, false);
    } else {
      tapIfThere(thing);
    }
    return true;
  }

  static void list(Sprite& sprite, QStringList& names) {
    if (!sprite.isVisible()) return;
    const auto picture = dynamic_cast<Picture*>(&sprite);
    const auto text = dynamic_cast<TextField*>(&sprite);
    names << (picture ? picture->name() : text ? text->text() : QString());
    names.removeAll(QString());
    for (Sprite* child : sprite.children()) list(*child, names);
  }
  Sprite* find(const QString& thing) {
    QString words = thing.section('#', 0, 0).remove('?');
    if (words == "Confirm") words = "ConfirmFormQDBtnPic";
    std::vector<Sprite*> found;
    collect(stage.root, words, found);
    const size_t number = thing.contains('#') ? thing.section('#', 1).toUInt() : found.size() - 1;
    return number < found.size() ? found[number] : nullptr;
  }
  static void collect(Sprite& sprite, const QString& words, std::vector<Sprite*>& found) {  // from below
    if (!sprite.isVisible()) return;
    const auto picture = dynamic_cast<Picture*>(&sprite);
    const auto text = dynamic_cast<TextField*>(&sprite);
    if (words.startsWith('=')
            ? bool(dynamic_cast<InputField*>(&sprite))
            : (picture && picture->name() == words) || (text && text->text().contains(words)))
      found.push_back(&sprite);
    for (Sprite* child : sprite.children()) collect(*child, words, found);
  }
};
