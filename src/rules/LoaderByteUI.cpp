#include "rules/LoaderByteUI.h"

#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"

namespace {
constexpr qint64 kMostBytes = 4 << 20;  // the longest film has 2 MB
}

LoaderByteUI::LoaderByteUI(Success successFBackIn, Error errorFBackIn, Check isSoundIn)
    : successFBack_(std::move(successFBackIn)),
      errorFBack_(errorFBackIn ? std::move(errorFBackIn) : [] {}),
      isSound_(std::move(isSoundIn)) {}

void LoaderByteUI::loadByteResouceAndSave(const QString& url, const QString& resouceName) {
  request_.cancel();
  // Copies, because an answer may end this object and its callbacks with it.
  const Success succeed = successFBack_;
  const Error fail = errorFBack_;
  const bool isStored = ApplicationConst::RUN_MOBILE_OS == "Android" && !resouceName.isEmpty();
  if (isStored) {
    if (const auto bytes = SaveData::getKillGameResource(resouceName)) {
      if (isSound(*bytes)) return succeed(*bytes);
      SaveData::clearKillGameResource(resouceName);
    }
  }
  request_.get(
      url,
      [=, this](const QByteArray& bytes) {
        if (!isSound(bytes)) return fail();
        // Many may have shared this answer.
        if (isStored && SaveData::getKillGameResource(resouceName) != bytes)
          SaveData::saveKillGameResource(resouceName, bytes);
        succeed(bytes);
      },
      fail, {}, kMostBytes);
}
