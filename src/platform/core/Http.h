#pragma once
// One request at a time to a web server. A new request, a cancel and the end of this object give up the
// running one silently. Any address but http and https, any status outside 2xx, a body shorter than announced
// or too long, 30 seconds of silence and an answer that takes too long as a whole are failures. Answers never
// come inside the call, and whoever is called may start the next request or end this object. A file that is
// on its way already is not asked for again: everybody gets the same answer. When that has been silent for
// three seconds, the file is asked for anew on another connection, twice at most, unless much of it is here
// or its server lets everybody wait.
#include <QByteArray>
#include <QString>
#include <functional>
#include <memory>

class HttpRequest {
 public:
  using Done = std::function<void(const QByteArray& body)>;
  using Failed = std::function<void()>;
  using Progress = std::function<void(qint64 received, qint64 total)>;  // total 0: not known

  static constexpr qint64 kMostBytes = 16 << 20;

  HttpRequest();
  ~HttpRequest();
  HttpRequest(const HttpRequest&) = delete;
  HttpRequest& operator=(const HttpRequest&) = delete;

  void post(const QString& url, const QString& xml, Done done, Failed failed);
  void get(const QString& url, Done done, Failed failed, Progress progress = {},
           qint64 mostBytes = kMostBytes);
  void cancel();
  bool isRunning() const;
  static qsizetype underWay();  // of all, with those that were given up and still wait for a connection

 private:
  struct Running;
  std::unique_ptr<Running> running_;
};
