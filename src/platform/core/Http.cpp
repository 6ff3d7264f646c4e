#include "platform/core/Http.h"

#include <QCoreApplication>
#include <QIODevice>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <algorithm>

#include "platform/core/Clock.h"

namespace {
constexpr int kMostSilence = 30'000;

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
}  // namespace

struct HttpRequest::Running : QObject {
  Running(HttpRequest& ownerIn, QNetworkReply* replyIn, const Limits& limitsIn, Done doneIn, Failed failedIn,
          Progress progressIn = {})
      : owner(ownerIn),
        reply(replyIn),
        limits(limitsIn),
        done(std::move(doneIn)),
        failed(std::move(failedIn)),
        progress(std::move(progressIn)) {
    // Waiting for a free connection is no silence, so the time runs from the first sign of life.
    for (auto sign : {&QNetworkReply::socketStartedConnecting, &QNetworkReply::requestSent})
      connect(reply, sign, this, [this] {
        silence.once(kMostSilence);
        if (!whole.isRunning()) whole.once(limits.time);
      });
    connect(reply, &QNetworkReply::requestSent, this, [this] { isSent = true; });
    connect(reply, &QNetworkReply::uploadProgress, this, [this] { silence.once(kMostSilence); });
    connect(reply, &QNetworkReply::readyRead, this, &Running::advance);
    connect(reply, &QNetworkReply::finished, this, &Running::finish);
  }

  ~Running() override {
    if (!reply) return;
    reply->disconnect(this);
    if (isSent || reply->isFinished()) {
      reply->abort();
      reply->deleteLater();
      return;
    }
    // Qt can lose the connection of a request that is given up before it is sent. After six of them nothing
    // more would come from that server.
    connect(reply, &QNetworkReply::requestSent, reply, &QNetworkReply::abort);
    connect(reply, &QNetworkReply::finished, reply, &QObject::deleteLater);
    if (const auto body = reply->findChild<QIODevice*>()) body->close();  // nothing is asked for any more
  }

  void advance() {
    const qint64 received = reply->bytesAvailable();
    if (received > limits.bytes) return end(false);
    silence.once(kMostSilence);
    const Progress call = progress;  // it may end this request
    if (call) call(received, reply->header(QNetworkRequest::ContentLengthHeader).toLongLong());
  }

  void finish() {
    const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const QVariant size = reply->header(QNetworkRequest::ContentLengthHeader);
    const bool isWhole = !size.isValid() || size.toLongLong() == reply->bytesAvailable();
    end(reply->error() == QNetworkReply::NoError && status / 100 == 2 && isWhole);
  }

  void end(bool isGood) {
    const auto self = std::move(owner.running_);  // whoever is called may start the next request
    if (isGood && done) done(reply->readAll());
    if (!isGood && failed) failed();
  }

  HttpRequest& owner;
  QPointer<QNetworkReply> reply;  // the application's end may take it first
  const Limits limits;
  Done done;
  Failed failed;
  Progress progress;
  bool isSent = false;
  Timer silence{[this] { end(false); }}, whole{[this] { end(false); }};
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
  running_ = std::make_unique<Running>(*this, reply, kXml, std::move(done), std::move(failed));
}

void HttpRequest::get(const QString& url, Done done, Failed failed, Progress progress, qint64 mostBytes) {
  cancel();
  running_ =
      std::make_unique<Running>(*this, network().get(plainRequest(url)), Limits{mostBytes, kTimeForFile},
                                std::move(done), std::move(failed), std::move(progress));
}

qsizetype HttpRequest::underWay() {
  return network().findChildren<QNetworkReply*>(Qt::FindDirectChildrenOnly).size();
}

void HttpRequest::cancel() { running_.reset(); }
bool HttpRequest::isRunning() const { return running_ != nullptr; }
