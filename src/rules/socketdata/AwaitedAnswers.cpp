/*
 * Keeps one entry in awaited_ for each type of answer still due. The entry goes when its message
 * is heard or settled, when the server refuses, or when its own timer runs out. Only the last of
 * these calls tell_ and failed.
 */
#include "rules/socketdata/AwaitedAnswers.h"

void AwaitedAnswers::await(const QString& answer, AnswerOptions options) {
  const auto [place, isNew] = awaited_.try_emplace(answer, [this, answer] { giveUp(answer); });
  Awaited& awaited = place->second;
  // Comes before the move below, which takes the text out of options.wait.
  awaited.waiting = options.wait ? Waiting(*options.wait) : Waiting();
  awaited.options = std::move(options);
  // Asking again replaces the options and the waiting text, but the half minute still counts from
  // the first request.
  if (isNew) awaited.patience.once(ServerConnection::kPatience);
}

Waiting AwaitedAnswers::hear(const ServerMessage& message) {
  const auto place = awaited_.find(message.type);
  if (place == awaited_.end()) return {};
  const auto& [field, value] = place->second.options.has;
  return !field || message.text(field) == value ? settle(message.type) : Waiting();
}

Waiting AwaitedAnswers::settle(const QString& answer) {
  const auto settled = awaited_.extract(answer);
  return settled ? settled.mapped().waiting : Waiting();
}

void AwaitedAnswers::refuse() {
  std::erase_if(awaited_, [](const auto& one) { return !one.second.options.mustCome; });
  // What is left must still come, so its timer runs on and only the waiting form goes.
  for (auto& [answer, awaited] : awaited_) awaited.waiting = {};
}

void AwaitedAnswers::giveUp(const QString& answer) {
  const auto ended = awaited_.extract(answer);  // whoever is called may end this object
  const AnswerOptions& options = ended.mapped().options;
  if (!options.failure.isEmpty()) tell_(options.failure);
  if (options.failed) options.failed();
}
