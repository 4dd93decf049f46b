/*
 * Adds experience to a Kibbo level by level, noting a snapshot and the newly offered attacks at
 * each level. Grow changes both the Kibbo and the lessons it is handed, and returns what the games
 * are told.
 */
#include "server/battle/Training.h"

#include "content/KibboDefs.h"
#include "server/battle/Side.h"

std::vector<std::string> Training::Lessons(const KibboData& kibbo) {
    std::vector<std::string> attacks;
    // Only attacks of exactly this level count, so this must be asked at every level on the way
    // up.
    for (auto& [level, attackId] : KibboDefs::Attacks(kibbo.id))
        if (level == kibbo.level && !kibbo.HasAttack(attackId)) attacks.push_back(std::move(attackId));
    return attacks;
}

static void AddLessons(const KibboData& kibbo, MPAttacksToLearnData& lessons) {
    const std::vector<std::string> attacks = Training::Lessons(kibbo);
    if (attacks.empty()) return;
    auto& all = lessons.kibboies;
    auto lesson = std::ranges::find(all, kibbo.guid, [](const auto& entry) { return entry.first; });
    if (lesson == all.end()) lesson = all.insert(all.end(), {kibbo.guid, {}});
    lesson->second.insert(lesson->second.end(), attacks.begin(), attacks.end());
}

MPKibboXpData Training::Grow(KibboData& kibbo, int xp, MPAttacksToLearnData& lessons) {
    MPKibboXpData told{.netId = kibbo.guid, .xpEarned = xp};
    int told_xp = kibbo.xp;
    while (KibboDefs::AddXP(kibbo, xp)) {
        std::optional<std::string> text;
        KibboDefs::IncrementLevel(kibbo, false, "", text);
        // Has to follow the new level, by which the lessons are looked up.
        AddLessons(kibbo, lessons);
        told.kibboDatasDicts.push_back(Snapshot::Growth(kibbo));
        told_xp = kibbo.xp;
    }
    // Experience left over after the last level needs a snapshot of its own. Growth that ends
    // exactly on a new level adds none, and growth without any level still gives one.
    if (kibbo.xp != told_xp || told.kibboDatasDicts.empty()) told.kibboDatasDicts.push_back(Snapshot::Growth(kibbo));
    return told;
}
