#include "platform/core/Http.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>

#include "platform/core/Clock.h"

namespace {
constexpr int kMostSilence = 30'000;

struct Limits {
  qint64 bytes;  // more would fill a phone
  int time;      // for the whole answer, or a trickle could go on for ever
};
constexpr Limits kFile{256 << 20, 20 * 60'000}, kXml{32 << 20, 2 * 60'000};

QNetworkAccessManager& network() {
  static QPointer<QNetworkAccessManager> manager;
  if (!manager) {
    manager = new QNetworkAccessManager;
    qAddPostRoutine([] { delete manager; });  // while its thread can still put things away
  }
  return *manager;
}

QNetworkRequest plainRequest(const QString& url) {
  QNetworkRequest request{QUrl(url)};
  request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
  request.setAttribute(QNetworkRequest::CookieLoadControlAttribute, QNetworkRequest::Manual);
  request.setAttribute(QNetworkRequest::CookieSaveControlAttribute, QNetworkRequest::Manual);
  return request;
}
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
    connect(reply, &QNetworkReply::uploadProgress, this, [this] { silence.once(kMostSilence); });
    connect(reply, &QNetworkReply::readyRead, this, &Running::advance);
    connect(reply, &QNetworkReply::finished, this, &Running::finish);
  }

  ~Running() override {
    if (!reply) return;
    reply->disconnect(this);
    reply->abort();
    reply->deleteLater();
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
  Timer silence{[this] { end(false); }}, whole{[this] { end(false); }};
};

HttpRequest::HttpRequest() = default;
HttpRequest::~HttpRequest() = default;

void HttpRequest::post(const QString& url, const QString& xml, Done done, Failed failed) {
  cancel();
  QNetworkRequest request = plainRequest(url);
  request.setHeader(QNetworkRequest::ContentTypeHeader, "text/xml");
  running_ = std::make_unique<Running>(*this, network().post(request, xml.toUtf8()), kXml, std::move(done),
                                       std::move(failed));
}

void HttpRequest::get(const QString& url, Done done, Failed failed, Progress progress) {
  cancel();
  running_ = std::make_unique<Running>(*this, network().get(plainRequest(url)), kFile, std::move(done),
                                       std::move(failed), std::move(progress));
}

void HttpRequest::cancel() { running_.reset(); }
bool HttpRequest::isRunning() const { return running_ != nullptr; }
