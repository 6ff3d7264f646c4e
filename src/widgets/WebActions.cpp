#include "widgets/WebActions.h"

#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

constexpr int kDoubleTap = 400, kReading = 2000;  // of a failure

const XmlNode* find(const XmlNode& document, const WebTerms& terms) {
  if (terms.root.isEmpty()) return &document;
  QStringList names = terms.root.split('/');
  const XmlNode* node = document.name == names.takeFirst() ? &document : nullptr;
  for (const QString& name : names) node = node ? node->child(name) : nullptr;
  return node && (terms.mayBeEmpty || !node->children.empty()) ? node : nullptr;
}

}  // namespace

void WebActions::send(const QString& action, const QStringList& values, Answered answered, WebTerms terms) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  sendBody(action, body(QStringList{player.username, player.pwd} + values), std::move(answered),
           std::move(terms));
}

void WebActions::sendBody(const QString& action, const QString& body, Answered answered, WebTerms terms) {
  if (terms.isOnce) {
    if (isRunning(action)) return;
    if (isResting(action)) return;
    rests_[action] = Clock::now() + kDoubleTap;
  }
  const auto running = running_.emplace(running_.end());
  running->action = action;
  if (terms.wait) running->wait = Waiting(*terms.wait);
  if (terms.reader)
    terms.reader->listen(kWentOffScreen, &running->reading, [this, running] { running_.erase(running); });
  const auto fail = [this, running, terms] {
    if (!terms.reader) rests_[running->action] = Clock::now() + kReading;
    running_.erase(running);
    if (!terms.failure.isEmpty()) {
      PublicCommonUICollection::showMessage(terms.failure);
      if (!terms.reader) PublicCommonEntity::myUserEntity->raise(UserEntity::kUnclearEvent);
    }
    if (terms.failed) terms.failed();
  };
  running->request.post(
      PublicCommonEntity::myUserEntity->url + "/web/MirbKillGame/" + action + ".do", body,
      [this, running, answered = std::move(answered), terms, fail](const QByteArray& bytes) {
        const bool isUnread = bytes.isEmpty() && terms.root.isEmpty();
        const std::optional<XmlNode> document = isUnread ? XmlNode() : XmlNode::read(bytes);
        const XmlNode* const answer = document ? find(*document, terms) : nullptr;
        if (!answer) return fail();
        running_.erase(running);
        if (answered) answered(*answer);
      },
      fail);
}

QString WebActions::body(const QStringList& values, const QString& outer, const QString& inner) {
  XmlWriter xml;
  xml.open(outer).open(inner);
  char16_t name = 'a';
  for (const QString& value : values) xml.cdata(QChar(name++), value);
  return xml.take();
}

static QString refusal(const QString& words) { return words.isEmpty() ? Characters::NO_ANSWER : words; }

void WebActions::showRefusal(const QString& words) { PublicCommonUICollection::showMessage(refusal(words)); }

void WebActions::promptRefusal(const QString& words) {
  PublicCommonUICollection::setCommonPromptMessage(refusal(words));
}

void WebActions::tellCompletions(Notifier& screen, const XmlNode& answer) {
  if (const QString text = answer.text("completeNewAchievement"); !text.isEmpty())
    screen.raise(CompleteAchievementEvent({.completeAchievement = text}));
  if (const QString text = answer.text("completeNewTask"); !text.isEmpty())
    screen.raise(CompleteNewTaskEvent({.completeNewTask = text}));
}

bool WebActions::isRunning(const QString& action) const {
  return std::ranges::any_of(running_, [&](const Running& running) { return running.action == action; });
}

bool WebActions::isResting(const QString& action) const {
  const auto rest = rests_.find(action);
  return rest != rests_.end() && Clock::now() < rest->second;
}

void WebActions::giveUp(const QString& action) {
  running_.remove_if([&](const Running& running) { return running.action == action; });
}
