#pragma once
// What the game keeps on the device: the remembered login, versions of packages and resources, downloaded
// resources, and the table to come back to. No operation fails: what cannot be stored is forgotten.
#include <QCache>
#include <QString>
#include <functional>
#include <optional>

#include "platform/core/Event.h"

class SaveData {
 public:
  // The remembered login, stored as one: a password is never given out for another name. It lies in the
  // system's credential storage, which answers later: "" when nothing is remembered there, and not at all
  // when the reader has ended by then.
  static void saveLogin(const QString& userName, const QString& password);  // "": remember none
  static QString getUserName();
  static void getPassword(const Notifier& reader, std::function<void(const QString& password)> answer);
  static bool getJiZhuMiMa();  // whether to remember the password; true until the player has chosen

  // Versions: of the packages in the application's storage, and of the last list of outdated resources.
  static void saveProgramVersion(const QString& fileName, const QString& version);
  static std::optional<QString> getProgramVersion(const QString& fileName);
  static void saveMisfitProgram(const QString& fileName, const QString& misfit);  // not to be fetched again
  static QString getMisfitProgram(const QString& fileName);
  static void saveUpdateKillGameResourceVersion(const QString& version);
  static std::optional<QString> getUpdateKillGameResourceVersion();

  // Downloaded resources. "Android" stores them; elsewhere the latest are remembered while the program runs.
  static void saveKillGameResource(const QString& name, const QByteArray& bytes);
  static std::optional<QByteArray> getKillGameResource(const QString& name);
  static void clearKillGameResource(const QString& name);  // drops any record of that name
  static QCache<QString, QByteArray> recentResources;

  // The table to come back to after a lost connection; three empty texts mean none.
  static void saveGameRoomAndTable(const QString& roomId, const QString& tableId,
                                   const QString& matchTableFlag, const QString& userName = {});
  static QString getGameRoomId();
  static QString getGameTableId();
  static QString getGameMatchTableFlag();
  static QString getGameTableUserName();  // whose way back it is
  static void saveJoinTableSystemTime(const QString& time);
  static QString getJoinTableSystemTime();

  static void saveBeiFeng(const QString& flag);  // "1": a game master has frozen the account
  static QString getBeiFeng();

  static QString userNameList;  // the room's players as last sent to a game master; not stored
};
