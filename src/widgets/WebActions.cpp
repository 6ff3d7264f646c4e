/*
 * Sends requests to the server and hands the element wanted from the XML answer to the caller.
 * Questions run side by side as entries of asked_, while payments go to the Till, which sends one
 * at a time. After a payment askAnew() repeats the questions still waiting, as their answers may
 * date from before it. If the payment failed, isStale_ holds back further payments from here until
 * no question is waiting any more.
 */
#include "widgets/WebActions.h"

#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/PublicCommonUICollection.h"

// The element whose values are wanted; none in an answer that makes no sense.
static const XmlNode* find(const XmlNode& document, const QString& root, bool mayBeEmpty = false) {
  // The first name must be that of the document itself, each further one a child of the element
  // before: "a/b" finds the child b of a document a. A missing step leaves node null to the end.
  QStringList names = root.split('/');
  const XmlNode* node = document.name == names.takeFirst() ? &document : nullptr;
  for (const QString& name : names) node = node ? node->child(name) : nullptr;
  return node && (mayBeEmpty || !node->children.empty()) ? node : nullptr;
}

WebActions::WebActions(Sprite* screen) : screen_(screen) {
  if (screen)
    screen->listen(kWentOffScreen, this,
                   [this] { asked_.remove_if([](const Asked& asked) { return bool(asked.answered); }); });
}

void WebActions::ask(const QString& action, const QStringList& values, Answered answered,
                     AskOptions options) {
  askBody(action, body(kByPassword, values), std::move(answered), std::move(options));
}

bool WebActions::pay(const QString& action, const QStringList& values, Answered answered,
                     PayOptions options) {
  return payBody(action, body(kByPassword, values), std::move(answered), std::move(options));
}

void WebActions::askBody(const QString& action, const QString& body, Answered answered, AskOptions options) {
  // A new question takes the place of earlier ones with the same action, whatever their body, so
  // an older answer cannot come in after the newer one.
  if (answered) giveUp(action);
  const Place asked = note(action, body, std::move(answered), std::move(options));
  if (asked->options.wait) asked->wait = Waiting(*asked->options.wait);
  post(asked);
}

WebActions::Place WebActions::note(const QString& action, const QString& body, Answered answered,
                                   AskOptions options) {
  // asked_ is a list, so this place stays valid while other entries come and go; post() keeps it
  // for end().
  const Place asked = asked_.emplace(asked_.end());
  asked->action = action;
  asked->body = body;
  asked->answered = std::move(answered);
  asked->options = std::move(options);
  return asked;
}

void WebActions::post(Place asked) {
  asked->request.post(
      PublicCommonEntity::myUserEntity->url + "/web/MirbKillGame/" + asked->action + ".do", asked->body,
      [=, this](const QByteArray& bytes) { end(asked, bytes); }, [=, this] { end(asked, std::nullopt); });
}

void WebActions::end(Place place, const std::optional<QByteArray>& bytes) {
  std::list<Asked> ended;
  // The entry leaves asked_ before a callback runs but lives on in `ended`. The callback may ask
  // or give up the same action without destroying itself.
  ended.splice(ended.begin(), asked_, place);
  Asked& asked = ended.front();
  asked.wait = {};
  // Without a callback it is enough that something came back; what it says is not read.
  if (!asked.answered && bytes) return;
  // The repeat is only noted, not sent: askAnew() sends it when the payment has ended.
  if (asked.options.isCounted && isPaying()) note(asked.action, asked.body, asked.answered, asked.options);
  const std::optional<XmlNode> document = bytes ? XmlNode::read(*bytes) : std::nullopt;
  if (const XmlNode* const answer =
          document ? find(*document, asked.options.root, asked.options.mayBeEmpty) : nullptr) {
    // This question is out of the list already, so the mark goes when no other is waiting.
    isStale_ = isStale_ && awaitsAnswers();
    Till::here().hearServer();
    return asked.answered(*answer);
  }
  // While stale, a failed question stays noted, so that the next attempt to pay can send it again.
  if (asked.answered && isStale_) note(asked.action, asked.body, asked.answered, asked.options);
  if ((!screen_ || screen_->isOnScreen()) && !PublicCommonUICollection::mustRead())
    PublicCommonUICollection::showMessage(asked.options.failure);
  if (asked.options.failed) asked.options.failed();
}

bool WebActions::awaitsAnswers() const {
  return std::ranges::any_of(asked_, [](const Asked& asked) { return bool(asked.answered); });
}

// What a payment has overtaken.
void WebActions::askAnew() {
  for (Place asked = asked_.begin(); asked != asked_.end(); ++asked)
    if (asked->answered) post(asked);
}

bool WebActions::payBody(const QString& action, const QString& body, Answered answered, PayOptions options) {
  // Questions may have been given up since the mark was set; they must not hold back a payment.
  isStale_ = isStale_ && awaitsAnswers();
  if (isStale_) {
    // Those still running are left alone; the rest, such as those noted by end() after a failure,
    // get another try.
    for (Place asked = asked_.begin(); asked != asked_.end(); ++asked)
      if (!asked->request.isRunning()) post(asked);
    PublicCommonUICollection::showMessage("Loading...");
    return false;
  }
  // The till may answer after this object has gone; then neither the questions nor the caller's
  // function follow. askAnew() comes first, because questions that `next` asks are new already and
  // would be sent twice.
  const auto follow = [self = Weak(this)](const std::function<void()>& next) {
    if (!self) return;
    self->askAnew();
    if (next) next();
  };
  return Till::here().pay(
      {.action = action,
       .body = body,
       .subject = options.subject.words,
       .payer = this,
       .screen = screen_,
       .wait = options.wait,
       .answered =
           [=, root = options.root](const QByteArray& bytes) {
             const std::optional<XmlNode> document = XmlNode::read(bytes);
             const XmlNode* const answer = document ? find(*document, root) : nullptr;
             if (answer) follow([&] { answered(*answer); });
             // Tells the till whether the answer made sense, also when nobody is left to hear it;
             // false would make it treat the payment as lost.
             return answer != nullptr;
           },
       .failed =
           [=, failed = options.failed, self = Weak(this)] {
             follow(failed);
             // follow() has just sent the waiting questions again, and payBody() refuses until
             // they are answered. self is tested once more because the caller's function may have
             // ended this object.
             if (self) self->isStale_ = self->awaitsAnswers();
           },
       .again = options.again ? [=, again = options.again] { follow(again); } : std::function<void()>()});
}

QString WebActions::body(const QStringList& values, const QString& outer, const QString& inner) {
  XmlWriter xml;
  xml.open(outer).open(inner);
  // Values are named by position, so their order matters: {"7", "x"} becomes a = 7 and b = x. The
  // letters last for 26 values, those put in front for the player included.
  char16_t name = 'a';
  for (const QString& value : values) xml.cdata(QChar(name++), value);
  return xml.take();
}

QString WebActions::body(Player player, const QStringList& values, const QString& outer,
                         const QString& inner) {
  const UserEntity& own = *PublicCommonEntity::myUserEntity;
  // The value of Player picks the row, so the enum must keep this order. After name and password
  // the caller's first value is named c.
  const QStringList first[] = {{}, {QString::number(own.uid)}, {own.username, own.pwd}};
  return body(first[player] + values, outer, inner);
}

static QString refusal(const QString& words) { return words.isEmpty() ? Characters::NO_ANSWER : words; }

void WebActions::showRefusal(const QString& words) { PublicCommonUICollection::showMessage(refusal(words)); }

void WebActions::promptRefusal(const QString& words) {
  PublicCommonUICollection::setCommonPromptMessage(refusal(words));
}

// One answer can report both an achievement and a task; each raises its own event, and an empty
// text raises none.
void WebActions::tellCompletions(Notifier& screen, const XmlNode& answer) {
  if (const QString text = answer.text("completeNewAchievement"); !text.isEmpty())
    screen.raise(CompleteAchievementEvent({.completeAchievement = text}));
  if (const QString text = answer.text("completeNewTask"); !text.isEmpty())
    screen.raise(CompleteNewTaskEvent({.completeNewTask = text}));
}

bool WebActions::isAsking(const QString& action, const QString& body) const {
  // An empty body matches the action with whatever body. Entries that are only noted do not count,
  // as their request is not running.
  return std::ranges::any_of(asked_, [&](const Asked& asked) {
    return asked.action == action && (body.isEmpty() || asked.body == body) && asked.request.isRunning();
  });
}

void WebActions::giveUp(const QString& action) {
  // Takes out running and merely noted entries alike, together with their callbacks.
  asked_.remove_if([&](const Asked& asked) { return asked.action == action; });
}
