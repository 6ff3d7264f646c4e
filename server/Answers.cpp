#include "server/Answers.h"

#include <QHash>

namespace {

QHash<QString, WebAnswers::Answer>& all() {
  static QHash<QString, WebAnswers::Answer> answers;
  return answers;
}

}  // namespace

WebAnswers::WebAnswers(std::initializer_list<std::pair<const char*, Answer>> answers) {
  for (const auto& [path, answer] : answers) all()[path] = answer;
}

WebAnswer WebAnswers::find(World& world, const WebRequest& request) {
  const Answer answer = all().value(request.path);
  return answer ? answer(world, request) : WebAnswer("No such page.", "text/plain", 404);
}
