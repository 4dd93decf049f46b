/*
 * Answers two requests about a player's own Kibbos: letting one absorb others until it evolves,
 * and choosing its attacks anew. Absorbing checks the request, adds a point for each Kibbo given
 * up, and at the full count replaces the target by its evolution under a new id. Editing replaces
 * all slots of a Kibbo at once. Both are refused during a battle.
 */
#include "server/collection/Growth.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPKibboDefs.h"

static const Service<Growth> growthService;

Growth::Growth(GameServer& server) : _players(server.Get<Players>()), _deeds(server.Get<Deeds>()), _storage(server.Get<Storage>()) {
    server.Answer(this, &Growth::OnAbsorb);
    server.Answer(this, &Growth::OnEditAttacks);
}

// ---- Growing up

AbsorbKibboiesResponse Growth::OnAbsorb(Session& session, const AbsorbKibboies& request) {
    const std::string &playerId = session.playerId, &targetId = request.owned_kibbo_id;
    const std::vector<std::string>& absorbed = request.absorb_owned_kibbo_ids;
    _storage.RefuseDuringBattle(playerId);
    if (!_storage.CanGo(playerId, {targetId})) throw Refusal{"OWNED_KIBBO_ID_INVALID"};
    // The target would otherwise be removed along with those it absorbs.
    const bool isTargetAmong = std::ranges::find(absorbed, targetId) != absorbed.end();
    if (isTargetAmong || !_storage.CanGo(playerId, absorbed)) throw Refusal{"ABSORB_OWNED_KIBBO_IDS_INVALID"};

    OwnedKibbo& target = _players.kibbos.Change(targetId);
    const int required = MPKibboDefs::EvolutionRequirement(target.data.id);
    // The first check also matters for an empty list: with a requirement of 0, a target without
    // points would evolve for nothing.
    if (required < 1 || !KibboDefs::IsIDActive(KibboDefs::Evolution(target.data.id))) throw Refusal{"ABSORB_NO_EVOLUTION"};
    // With 5 required and 3 points collected, at most 2 more are taken, and these 2 make it
    // evolve. So no points are ever left over.
    if (std::ssize(absorbed) > required - target.evolutionPoints) throw Refusal{"ABSORB_TOO_MANY"};
    // All are checked before the first is removed. Each must be of the target's own kind, with a
    // variant that blends with it.
    for (const std::string& id : absorbed) {
        const OwnedKibbo& kibbo = *_players.kibbos.Find(id);
        if (kibbo.data.id != target.data.id || !MPKibboDefs::CanBeBlended(target.variant, kibbo.variant))
            throw Refusal{"ABSORB_INVALID_KIBBO"};
    }
    target.evolutionPoints += static_cast<int>(absorbed.size());
    const bool evolves = target.evolutionPoints >= required;
    // The new Kibbo comes in the best of health and can step in for everybody.
    if (!evolves && !_storage.CanTeamSpare(playerId, absorbed)) throw Refusal{"FAILED"};

    AbsorbKibboiesResponse answer{.removed = absorbed};
    _storage.Remove(playerId, absorbed);
    // Evolving takes the old Kibbo away, so from here on the result is looked up by this id and no
    // longer through `target`.
    const std::string resultId = evolves ? Evolve(playerId, targetId) : targetId;
    if (evolves) _deeds.Did(playerId, eChallengeTagType::EvolveKibbo);
    (evolves ? answer.created : answer.modified) = Wire::Write(*_players.kibbos.Find(resultId)->Told(resultId));
    // The games see an evolution as a new Kibbo beside a removed one, and mere points as a change
    // to the one they know.
    if (evolves) answer.removed.push_back(targetId);
    // Read last, so that it shows both the removals and the place of the new Kibbo.
    answer.decks = _storage.TellDecks(playerId).decks;
    return answer;
}

// The grown-up takes over whatever the young one had, also its places in the decks.
std::string Growth::Evolve(const std::string& playerId, const std::string& kibboId) {
    // A copy, because the original is removed before the new one is given.
    OwnedKibbo grown = *_players.kibbos.Find(kibboId);
    grown.data.id = KibboDefs::Evolution(grown.data.id);
    grown.data.SetLevel(grown.data.level);
    grown.data.ReviveFull();
    // The count starts again for a further evolution.
    grown.evolutionPoints = 0;

    PlayerRecord& player = _players.records.Change(playerId);
    // Copied before the removal, after which the old id's places couldn't be found any more.
    const auto decks = player.decks;
    _storage.Remove(playerId, {kibboId});
    const std::string newId = _players.GiveKibbo(playerId, std::move(grown));
    for (std::size_t i = 0; i < decks.size(); ++i) {
        const auto place = std::ranges::find(decks[i], kibboId);
        if (place == decks[i].end()) continue;
        // The new Kibbo may already have been put into this deck when it was given; without this
        // it would stand there twice.
        std::erase(player.decks[i], newId);
        // If B evolves in a deck of A, B and C, the removal leaves A and C, and the new one goes
        // in at index 1, between them.
        player.decks[i].insert(player.decks[i].begin() + (place - decks[i].begin()), newId);
    }
    return newId;
}

// ---- Attacks

PlayerEditAttacksResponse Growth::OnEditAttacks(Session& session, const EditKibboAttacks& request) {
    _storage.RefuseDuringBattle(session.playerId);
    // After a battle it may be all who fought.
    if (std::ssize(request.owned_kibboies) > MPOpponentData::kMaxKibboiesInParty)
        throw Refusal{"OWNED_KIBBOIES_INVALID"};
    PlayerEditAttacksResponse answer{_players.records.Find(session.playerId)->coupons, Wire::Value::array()};
    for (const NewAttacks& lesson : request.owned_kibboies) {
        Teach(session.playerId, lesson);
        const std::string& id = lesson.owned_kibbo_id;
        answer.owned_kibboies.push_back(Wire::Write(*_players.kibbos.Find(id)->Told(id)));
    }
    return answer;
}

// An attack that the Kibbo keeps has as many uses left as before.
void Growth::Teach(const std::string& playerId, const NewAttacks& lesson) {
    const Refusal refusal{"OWNED_KIBBOIES_INVALID"};
    if (!_players.Owns(playerId, lesson.owned_kibbo_id)) throw refusal;
    OwnedKibbo& owned = _players.kibbos.Change(lesson.owned_kibbo_id);
    if (owned.isTradeLocked) throw refusal;  // whoever gets it was told what it can do
    KibboData& kibbo = owned.data;
    // The list must name every slot, with an empty entry for one that stays empty.
    if (lesson.attack_ids.size() != kibbo.attackIDs.size()) throw refusal;
    // Keeps the old attacks and their uses, which the clearing below wipes out.
    const KibboData before = kibbo;
    const std::vector<std::string> learnable = MPKibboDefs::GetAttacksForKibbo(kibbo.id, 0, kibbo.level);
    // All slots are emptied first, so that attacks can trade places. What HasAttack finds further
    // down can then only come from this same request, which is how a repeated attack is noticed.
    for (int slot = 0; slot < std::ssize(lesson.attack_ids); ++slot) kibbo.RemoveAttackFromSlot(slot);
    for (int slot = 0; const auto& attackId : lesson.attack_ids) {
        if (attackId) {
            const auto known = std::ranges::find(before.attackIDs, attackId);
            const bool isKnown = known != before.attackIDs.end();
            // An attack that the Kibbo already has may stay even if it isn't among those learnable
            // at its level.
            if (!isKnown && std::ranges::find(learnable, *attackId) == learnable.end()) throw refusal;
            if (kibbo.HasAttack(*attackId)) throw refusal;
            kibbo.AddAttackToSlot(slot, *attackId);
            // Uses follow the attack and not the slot: one with 3 left in slot 0 still has 3 after
            // moving to slot 2.
            if (isKnown)
                kibbo.attackPPs[static_cast<std::size_t>(slot)] =
                    before.attackPPs[static_cast<std::size_t>(known - before.attackIDs.begin())];
        }
        ++slot;
    }
    // Checked at the end, as a request of nothing but empty entries passes the loop.
    if (std::ranges::none_of(kibbo.attackIDs, [](const auto& id) { return id.has_value(); })) throw refusal;
}
