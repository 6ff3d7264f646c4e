#pragma once
// Fetches a resource of the content server as bytes; pictures, clips and sounds are loaded through it. On
// "Android" what was fetched under a name is stored and served from then on without the network. What becomes
// of the bytes is the owner's business.
#include "platform/core/Http.h"

class LoaderByteUI {
 public:
  using Success = std::function<void(const QByteArray& bytes)>;
  using Error = std::function<void()>;
  using Check = std::function<bool(const QByteArray& bytes)>;

  // Empty bytes, and those that fail the check, are neither stored nor served. The answers may end this
  // object.
  LoaderByteUI(Success successFBackIn, Error errorFBackIn, Check isSoundIn = {});

  // Gives up a fetch that still runs. A stored resource answers before this returns; an empty name is never
  // stored. Whoever cannot decode the bytes in the end clears their record (SaveData::clearKillGameResource),
  // so that the next request fetches them again.
  void loadByteResouceAndSave(const QString& url, const QString& resouceName);
  void cancel() { request_.cancel(); }

 private:
  bool isSound(const QByteArray& bytes) const { return !bytes.isEmpty() && (!isSound_ || isSound_(bytes)); }

  Success successFBack_;
  Error errorFBack_;
  Check isSound_;
  HttpRequest request_;
};
