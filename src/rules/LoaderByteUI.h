#pragma once
// Fetches a resource of the content server as bytes; pictures and clips are loaded through it. What was
// fetched under a name is kept and served from then on without the network (SaveData). What becomes of the
// bytes is the owner's business.
#include "platform/core/Http.h"

class LoaderByteUI {
 public:
  using Success = std::function<void(const QByteArray& bytes)>;  // never empty
  using Error = std::function<void()>;

  LoaderByteUI(Success successFBackIn, Error errorFBackIn);  // the answers may end this object

  // Gives up a fetch that still runs. What is kept answers before this returns; nothing is kept without a
  // name. Whoever cannot decode the bytes in the end clears them (SaveData::clearKillGameResource), so that
  // the next request fetches them again.
  void loadByteResouceAndSave(const QString& url, const QString& resouceName);
  void cancel() { request_.cancel(); }

 private:
  Success successFBack_;
  Error errorFBack_;
  HttpRequest request_;
};
