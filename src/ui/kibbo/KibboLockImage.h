#pragma once

#include "content/MPOpponentKibboData.h"
#include "engine/ui/Image.h"

// Why an online Kibbo can't be used, if so.
class KibboLockImage : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(const MPOpponentKibboData& data, bool isInArena = false);

private:
    Ref<Image> _icon;
    std::shared_ptr<const Sprite> _lock, _trade, _fightpit;
};
