#pragma once

#include "content/GachaData.h"
#include "content/RewardData.h"

// What the player of a career does with all that comes in. In town he hands over what the quests ask for, pulls a
// capsule, combines creatures, takes the strongest along, buys what the next world needs, and puts the rest aside for
// something that makes a creature stronger for good.
class Errands {
public:
    struct Books {
        int coinsEarned = 0, couponsEarned = 0;
        int capsules = 0, greatCapsules = 0;  // the dearest are counted in both
        int evolutions = 0, wishes = 0;
    };

    Errands();

    void Receive(const RewardList& rewards);
    // What lies about in a world: the crate, and odds and ends.
    void CollectFinds();
    // What was lent the evening before has grown.
    void CollectInvestments();
    void Run(double secondsPlayed);
    // Buys until the bag holds so many, as far as the coins go.
    void StockUp(const std::string& itemID, int count);
    // Spends what is left.
    void FulfilWish();

    const Books& books() const { return _books; }

private:
    void SolveQuests();
    void PullCapsules(double secondsPlayed);
    bool Pull(const GachaProductData& product);
    void Combine();
    void ChooseParty();

    GachaData _catalogue;
    double _lastPull = 0;
    std::string _wish;  // the item that he saves up for
    Books _books;
};
