#include "platform/core/Http.h"

#include <QCoreApplication>
#include <QHash>
#include <QIODevice>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <algorithm>

#include "platform/core/Clock.h"
#include "platform/core/Event.h"

namespace {
constexpr int kMostSilence = 30'000;
constexpr int kHanging = 3'000;   // then a file is asked for once more, and again after twice that time
constexpr int kMostHanging = 12;  // in a row; then their server is slow or away, and more requests won't help
constexpr qint64 kLittle = 64 << 10;  // with more of it here, waiting is better than beginning anew

struct Limits {
  qint64 bytes;  // more would fill a phone
  int time;      // for the whole answer, or a trickle could go on for ever
};
constexpr int kTimeForFile = 20 * 60'000;
constexpr Limits kXml{HttpRequest::kMostBytes, 2 * 60'000};

QNetworkAccessManager& network() {
  static QPointer<QNetworkAccessManager> manager;
  if (!manager) {
    manager = new QNetworkAccessManager;
    qAddPostRoutine([] { delete manager; });  // while its thread can still put things away
  }
  return *manager;
}

// Other addresses would lead to files of this device, and one to a pipe would wait for ever. None fails soon.
QUrl webAddress(const QString& text) {
  const QUrl url(text);
  return url.scheme() == "http" || url.scheme() == "https" ? url : QUrl();
}

QNetworkRequest plainRequest(const QString& url) {
  QNetworkRequest request(webAddress(url));
  request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
  request.setAttribute(QNetworkRequest::CookieLoadControlAttribute, QNetworkRequest::Manual);
  request.setAttribute(QNetworkRequest::CookieSaveControlAttribute, QNetworkRequest::Manual);
  return request;
}

// Qt sends a request again when its connection closes before the answer. That must not happen to a purchase,
// so this body can be had only once. (A QBuffer would be copied.)
struct SentOnce : QIODevice {
  explicit SentOnce(const QByteArray& bodyIn) : body(bodyIn) { open(ReadOnly | Unbuffered); }
  qint64 size() const override { return body.size(); }
  bool reset() override { return taken == 0; }
  qint64 readData(char* to, qint64 most) override {
    const qint64 count = std::min(most, body.size() - taken);
    std::copy_n(body.data() + taken, count, to);
    taken += count;
    return count > 0 ? count : -1;
  }
  qint64 writeData(const char*, qint64) override { return -1; }

  const QByteArray body;
  qint64 taken = 0;
};

// An answer on its way, for all who want it. It ends with its last reply.
struct Transfer : QObject, Notifier {
  static inline const QString kAdvanced = QStringLiteral("Advanced"), kDone = QStringLiteral("Done"),
                              kFailed = QStringLiteral("Failed");
  static QHash<QString, int>& hangingAt() {  // a server, since it last answered in time
    static QHash<QString, int> counts;
    return counts;
  }
  using File = std::pair<QString, qint64>;  // its address, and how large it may be
  static QHash<File, QPointer<Transfer>>& files() {
    static QHash<File, QPointer<Transfer>> files;
    return files;
  }

  Transfer(QNetworkReply* replyIn, const Limits& limitsIn) : limits(limitsIn) { follow(replyIn); }

  void follow(QNetworkReply* replyIn) {
    reply = replyIn;
    setParent(reply);
    isSent = false;
    // Waiting for a free connection is no silence, so the time runs from the first sign of life.
    for (auto sign : {&QNetworkReply::socketStartedConnecting, &QNetworkReply::requestSent})
      connect(reply, sign, this, [this] {
        goOn();
        if (!whole.isRunning()) whole.once(limits.time);
      });
    connect(reply, &QNetworkReply::requestSent, this, [this] {
      isSent = true;
      endUnwanted();
    });
    connect(reply, &QNetworkReply::uploadProgress, this, &Transfer::goOn);
    connect(reply, &QNetworkReply::readyRead, this, &Transfer::advance);
    connect(reply, &QNetworkReply::finished, this, &Transfer::finish);
  }

  void goOn() {
    silence.once(kMostSilence);
    hanging.once(patience);
  }

  void advance() {
    if (reply->bytesAvailable() > limits.bytes) return end(kFailed);
    goOn();
    raise(kAdvanced);
  }

  // The hanging request gives up its connection: after six of them nothing else would come from that server.
  void askAgain() {
    patience *= 2;
    const bool isHopeless = ++hangingAt()[reply->url().authority()] > kMostHanging || patience > 4 * kHanging;
    const bool isFile = reply->operation() == QNetworkAccessManager::GetOperation;
    if (isHopeless || !isFile || !isSent || reply->bytesAvailable() >= kLittle) return;
    silence.stop();
    QNetworkReply& old = *reply;
    QNetworkRequest request = old.request();
    request.setPriority(QNetworkRequest::HighPriority);  // it has waited already
    follow(network().get(request));
    drop(old);
  }

  void finish() {
    const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const QVariant size = reply->header(QNetworkRequest::ContentLengthHeader);
    const bool isWhole = !size.isValid() || size.toLongLong() == reply->bytesAvailable();
    const bool isGood = reply->error() == QNetworkReply::NoError && status / 100 == 2 && isWhole;
    if (isGood) body = reply->readAll();
    if (isGood && patience == kHanging) hangingAt().remove(reply->url().authority());
    end(isGood ? kDone : kFailed);
  }

  void end(const QString& how) {
    forget();
    for (Timer* timer : {&silence, &hanging, &whole}) timer->stop();
    raise(how);
    endUnwanted();
  }

  // Qt can lose the connection of a request that is given up before it is sent. After six of them nothing
  // more would come from that server. So it waits for its turn, and who asks for the same file meanwhile
  // takes it over.
  void endUnwanted() {
    if (isListenedTo(kDone)) return;
    if (!isSent && !reply->isFinished()) {
      if (const auto post = reply->findChild<QIODevice*>()) post->close();  // it asks for nothing any more
      return;
    }
    forget();
    drop(*reply);
  }

  void drop(QNetworkReply& unwanted) {
    unwanted.disconnect(this);
    if (!unwanted.isFinished()) unwanted.abort();
    unwanted.deleteLater();
  }

  void forget() {  // who asks from now on gets a new answer
    files().removeIf(
        [this](std::pair<const File&, QPointer<Transfer>&> file) { return file.second == this; });
  }

  QNetworkReply* reply;
  const Limits limits;
  QByteArray body;
  bool isSent = false;
  int patience = kHanging;
  Timer silence{[this] { end(kFailed); }}, whole{[this] { end(kFailed); }}, hanging{[this] { askAgain(); }};
};
}  // namespace

// One who wants an answer. Whoever is called may start the next request.
struct HttpRequest::Running : Notifier {
  Running(HttpRequest& ownerIn, Transfer& transferIn, Done doneIn, Failed failedIn, Progress progressIn = {})
      : owner(ownerIn),
        transfer(&transferIn),
        done(std::move(doneIn)),
        failed(std::move(failedIn)),
        progress(std::move(progressIn)) {
    transfer->listen(Transfer::kAdvanced, this, &Running::advance);
    transfer->listen(Transfer::kDone, this, &Running::succeed);
    transfer->listen(Transfer::kFailed, this, &Running::fail);
  }
  ~Running() override {
    endLife();
    if (transfer) transfer->endUnwanted();
  }

  void advance() {
    const Progress call = progress;
    const QNetworkReply& reply = *transfer->reply;
    if (call) call(reply.bytesAvailable(), reply.header(QNetworkRequest::ContentLengthHeader).toLongLong());
  }
  void succeed() {
    const auto self = std::move(owner.running_);
    if (done) done(transfer->body);
  }
  void fail() {
    const auto self = std::move(owner.running_);
    if (failed) failed();
  }

  HttpRequest& owner;
  const Weak<Transfer> transfer;  // the application's end may take it first
  const Done done;
  const Failed failed;
  const Progress progress;
};

HttpRequest::HttpRequest() = default;
HttpRequest::~HttpRequest() = default;

void HttpRequest::post(const QString& url, const QString& xml, Done done, Failed failed) {
  cancel();
  QNetworkRequest request = plainRequest(url);
  request.setHeader(QNetworkRequest::ContentTypeHeader, "text/xml");
  auto* const body = new SentOnce(xml.toUtf8());
  QNetworkReply* const reply = network().post(request, body);
  body->setParent(reply);
  running_ = std::make_unique<Running>(*this, *new Transfer(reply, kXml), std::move(done), std::move(failed));
}

void HttpRequest::get(const QString& url, Done done, Failed failed, Progress progress, qint64 mostBytes) {
  cancel();
  QPointer<Transfer>& transfer = Transfer::files()[{url, mostBytes}];
  if (!transfer) transfer = new Transfer(network().get(plainRequest(url)), {mostBytes, kTimeForFile});
  running_ =
      std::make_unique<Running>(*this, *transfer, std::move(done), std::move(failed), std::move(progress));
}

qsizetype HttpRequest::underWay() {
  return network().findChildren<QNetworkReply*>(Qt::FindDirectChildrenOnly).size();
}

void HttpRequest::cancel() { running_.reset(); }
bool HttpRequest::isRunning() const { return running_ != nullptr; }
