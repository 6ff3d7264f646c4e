/*
 * Frames the answers about clans and judges the names and tags that players want for them.
 * clanAnswer puts a flag and a message before the elements its caller adds, and clanProfile makes
 * a block of such elements. The two checks look at the form first and then compare with the clans
 * of the world. They change nothing, so callers take payment and store the text only after an
 * empty result.
 */
#include "server/ClanAnswers.h"

#include "platform/core/ShownText.h"
#include "server/Profiles.h"

WebAnswer clanAnswer(int flag, const QString& message, const QString& more) {
  return element("r", elements({{"resFlag", flag}, {"message", message}}) + more);
}

QString clanProfile(World& world, const Clan& clan) {
  // The leader's uid must belong to a known player, since the result is used without a test.
  const Player& leader = *world.player(clan.leader());
  return elements({{"familyname", clan.name},
                   {"familynickname", clan.tag},
                   {"nickname", leader.nickname},
                   {"userPicUrl", portraitOf(world, leader)},
                   {"sex", leader.sex},
                   {"createtime", clan.created},
                   {"membercount", clan.members.size()},
                   {"maxmembercount", clan.daysToFound ? terms::FOUNDERS : clan.room()},
                   {"joinrequest", clan.lowScore},
                   {"recruitintroduction", clan.recruiting},
                   {"familyintroduction", clan.introduction}});
}

QString clanNameTrouble(World& world, const QString& name) {
  if (name.trimmed().isEmpty()) return "Clan name cannot be empty!";
  if (name.toUtf8().size() > 3 * terms::FAMILY_NAME_LENGTH || name.size() > terms::FAMILY_NAME_LENGTH)
    return "This clan name is too long.";
  // A name that cleaning or trimming would alter is refused, not repaired, so the client never
  // finds another name than it typed.
  if (visibleName(name).trimmed() != name) return "This clan name is not allowed.";
  // Case makes no difference: "Wolves" blocks "WOLVES". The clan's own name counts as taken too,
  // so whoever renames has to deal with an unchanged name beforehand.
  for (const auto& [id, clan] : allClans(world))
    if (clan.name.compare(name, Qt::CaseInsensitive) == 0) return "This clan name is taken.";
  return {};
}

// Tags stand in lists whose signs separate fields.
QString clanTagTrouble(World& world, const QString& tag) {
  if (tag.trimmed().isEmpty()) return "Clan tag cannot be empty!";
  if (tag.size() > terms::FAMILY_NICKNAME_LENGTH) return "This clan tag is too long.";
  if (!World::isProperName(tag)) return "This clan tag is not allowed.";
  for (const auto& [id, clan] : allClans(world))
    if (clan.tag.compare(tag, Qt::CaseInsensitive) == 0) return "This clan tag is taken.";
  return {};
}
