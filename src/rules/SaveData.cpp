/*
 * Keeps small records by name and key through RecordStore, in a space of the application's own or
 * in a shared one, and the password apart from them in Credentials. Reads go through two helpers
 * that turn a missing or unsuitable value into an absent one, so callers get a default instead of
 * an error. Downloaded resources take one of two ways, stored records or a cache in memory, and
 * the platform is asked anew at each call.
 */
#include "rules/SaveData.h"

#include "platform/core/Credentials.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"

namespace {
constexpr auto kOwn = RecordStore::Space::Default;
constexpr auto kShared = RecordStore::Space::Shared;

// Stored logins are found by this exact spelling; with another one they would no longer be read.
const QString kLogin = "MirbMoblieData";
const QString kPassword = kLogin + "/pwd";
const QString kOwnerOfOld = "ownerOfOldPassword";
// Parts name and password in the stored text. The first one found counts, so a password may hold a
// line break but a name may not.
constexpr QChar kNameEnd = '\n';
const QString kResourceVersion = "updateResourceVersion";
const QString kTable = "GameRoomAndTable";
const QString kJoinTime = "JoinTableSystemTime";
const QString kFrozen = "beiFeng";

// An invalid QVariant converts to neither text nor bytes, so it ends as nullopt just like a value
// of an unsuitable type.
template <class Value>
std::optional<Value> read(const QString& record, const QString& key, RecordStore::Space space) {
  const QVariant value = RecordStore::value(record, key, space);
  if (!value.canConvert<Value>()) return {};
  return value.value<Value>();
}

// For callers to whom a missing value and the default mean the same; who must tell them apart uses
// read().
QString text(const QString& record, const QString& key, RecordStore::Space space,
             const QString& absent = "") {
  return read<QString>(record, key, space).value_or(absent);
}

bool storesResources() { return ApplicationConst::RUN_MOBILE_OS == "Android"; }

// Until saveLogin has written an owner, the remembered name is taken for it.
QString ownerOfOldPassword() { return text(kLogin, kOwnerOfOld, kOwn, SaveData::getUserName()); }
}  // namespace

QString SaveData::userNameList;
// Each entry costs its size in bytes, so the limit is 4194304 bytes; beyond it QCache drops what
// was used least recently.
QCache<QString, QByteArray> SaveData::recentResources(4 << 20);  // bytes: those of a whole evening

// The password is stored behind its name. Older applications stored it alone; it belongs to the name that was
// there before the first of these calls, for a stop before the new password arrives leaves the old one
// behind.
void SaveData::saveLogin(const QString& userName, const QString& password) {
  // The owner is worked out before the record is written, so it still sees the previous name. If
  // "ann" was remembered and "bob" signs in, the owner becomes "ann" and stays so in later calls.
  RecordStore::setValues(kLogin, {{"userName", userName},
                                  {"jiZhuMiMa", password.isEmpty() ? "0" : "1"},
                                  {kOwnerOfOld, ownerOfOldPassword()}});
  // Comes after the record: if the program stops in between, the record says "bob" while the
  // credentials still hold "ann\nxy", and getPassword answers "" because the names differ.
  password.isEmpty() ? Credentials::erase(kPassword)
                     : Credentials::store(kPassword, userName + kNameEnd + password);
}
QString SaveData::getUserName() { return text(kLogin, "userName", kOwn); }

void SaveData::getPassword(const Notifier& reader, std::function<void(const QString&)> answer) {
  Credentials::read(kPassword, reader, [answer = std::move(answer)](const QString& stored) {
    // With "ann\nxy" the end is 3, the owner "ann" and the password starts at 4. Without a line
    // break the end is -1, so the slice from 0 is the whole text.
    const qsizetype end = stored.indexOf(kNameEnd);
    const QString owner = end < 0 ? ownerOfOldPassword() : stored.first(end);
    // The name is read when the answer arrives, not when it was asked for, so a login saved
    // meanwhile is the one compared.
    answer(owner == getUserName() ? stored.sliced(end + 1) : QString());
  });
}

bool SaveData::getJiZhuMiMa() {
  // A damaged record counts as a refusal; without this first test its missing value would fall
  // back to "1" and mean yes.
  return !RecordStore::isDamaged(kLogin) && text(kLogin, "jiZhuMiMa", kOwn, "1") == "1";
}

void SaveData::saveProgramVersion(const QString& fileName, const QString& version) {
  RecordStore::setValue(fileName, "programVersion", version);
}
// Nullopt means that no version was ever saved, which differs from a saved empty text.
std::optional<QString> SaveData::getProgramVersion(const QString& fileName) {
  return read<QString>(fileName, "programVersion", kOwn);
}

void SaveData::saveMisfitProgram(const QString& fileName, const QString& misfit) {
  RecordStore::setValue(fileName, "misfit", misfit);
}
QString SaveData::getMisfitProgram(const QString& fileName) { return text(fileName, "misfit", kOwn); }

void SaveData::saveUpdateKillGameResourceVersion(const QString& version) {
  RecordStore::setValue(kResourceVersion, "versionStr", version, kShared);
}
std::optional<QString> SaveData::getUpdateKillGameResourceVersion() {
  return read<QString>(kResourceVersion, "versionStr", kShared);
}

void SaveData::saveKillGameResource(const QString& name, const QByteArray& bytes) {
  if (storesResources()) return void(RecordStore::setValue(name, "gameResource", bytes));
  // The cache owns the new array and deletes it when it is replaced or pushed out. One larger than
  // the whole limit is dropped at once, so a later request finds nothing.
  recentResources.insert(name, new QByteArray(bytes), bytes.size());
}
std::optional<QByteArray> SaveData::getKillGameResource(const QString& name) {
  if (storesResources()) return read<QByteArray>(name, "gameResource", kOwn);
  // The pointer belongs to the cache and may die with the next insertion, so a copy is handed out.
  // Looking it up also marks the entry as recently used.
  const QByteArray* const recent = recentResources.object(name);
  return recent ? std::optional(*recent) : std::nullopt;
}
void SaveData::clearKillGameResource(const QString& name) {
  // Both places are emptied whatever the platform, so nothing is left over in either.
  recentResources.remove(name);
  RecordStore::clear(name);
}

void SaveData::saveGameRoomAndTable(const QString& roomId, const QString& tableId,
                                    const QString& matchTableFlag, const QString& userName) {
  // All four go in one call, so that room, table and player belong together. Leaving out userName
  // overwrites the earlier one with an empty text.
  RecordStore::setValues(
      kTable,
      {{"roomId", roomId}, {"tableId", tableId}, {"matchTableFlag", matchTableFlag}, {"userName", userName}},
      kShared);
}
QString SaveData::getGameRoomId() { return text(kTable, "roomId", kShared); }
QString SaveData::getGameTableId() { return text(kTable, "tableId", kShared); }
QString SaveData::getGameMatchTableFlag() { return text(kTable, "matchTableFlag", kShared); }
QString SaveData::getGameTableUserName() { return text(kTable, "userName", kShared); }

void SaveData::saveJoinTableSystemTime(const QString& time) {
  RecordStore::setValue(kJoinTime, "joinTableSystemTime", time, kShared);
}
QString SaveData::getJoinTableSystemTime() { return text(kJoinTime, "joinTableSystemTime", kShared); }

void SaveData::saveBeiFeng(const QString& flag) { RecordStore::setValue(kFrozen, "beiFeng", flag, kShared); }
// An account about which nothing was stored counts as not frozen.
QString SaveData::getBeiFeng() { return text(kFrozen, "beiFeng", kShared, "0"); }
