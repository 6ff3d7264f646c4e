/*
 * Holds the tables that lead from a web path or message type to the function that answers it. The
 * constructors fill them while the features' constant tables are being set up, and find() looks up
 * in them later. A second entry under the same key replaces the first.
 */
#include "server/Answers.h"

#include <QHash>

namespace {

// Made at first use, since the tables enter themselves before the program starts.
QHash<QString, WebAnswers::Answer>& webAnswers() {
  static QHash<QString, WebAnswers::Answer> answers;
  return answers;
}

// The flag serves as the index: 0 for the game servers, 1 for the common one.
QHash<QString, GameAnswers::Answer>& gameAnswers(bool onCommonServer) {
  static QHash<QString, GameAnswers::Answer> answers[2];
  return answers[onCommonServer];
}

}  // namespace

WebAnswers::WebAnswers(std::initializer_list<std::pair<const char*, Answer>> answers) {
  for (const auto& [path, answer] : answers) webAnswers()[path] = answer;
}

WebAnswer WebAnswers::find(World& world, const WebRequest& request) {
  // An unknown path yields a null pointer, which becomes the 404.
  const Answer answer = webAnswers().value(request.path);
  return answer ? answer(world, request) : WebAnswer("No such page.", "text/plain", 404);
}

GameAnswers::GameAnswers(int servers, std::initializer_list<std::pair<const char*, Answer>> answers) {
  for (const auto& [type, answer] : answers) {
    if (servers & kGame) gameAnswers(false)[type] = answer;
    if (servers & kCommon) gameAnswers(true)[type] = answer;
  }
}

// Null for an unknown type, so the caller must test it.
GameAnswers::Answer GameAnswers::find(bool onCommonServer, const QString& type) {
  return gameAnswers(onCommonServer).value(type);
}
