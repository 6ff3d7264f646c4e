#include "rules/LoaderByteUI.h"

#include "rules/SaveData.h"

namespace {
constexpr qint64 kMostBytes = 4 << 20;  // the longest film has 2 MB
}

LoaderByteUI::LoaderByteUI(Success successFBackIn, Error errorFBackIn)
    : successFBack_(std::move(successFBackIn)), errorFBack_(std::move(errorFBackIn)) {}

void LoaderByteUI::loadByteResouceAndSave(const QString& url, const QString& resouceName) {
  request_.cancel();
  // Copies, because an answer may end this object and its callbacks with it.
  const Success succeed = successFBack_;
  const Error fail = errorFBack_;
  const bool isKept = !resouceName.isEmpty();
  if (const auto bytes = isKept ? SaveData::getKillGameResource(resouceName) : std::nullopt;
      bytes && !bytes->isEmpty())
    return succeed(*bytes);
  request_.get(
      url,
      [=](const QByteArray& bytes) {
        if (bytes.isEmpty()) return fail();
        // Many may have shared this answer.
        if (isKept && SaveData::getKillGameResource(resouceName) != bytes)
          SaveData::saveKillGameResource(resouceName, bytes);
        succeed(bytes);
      },
      fail, {}, kMostBytes);
}
