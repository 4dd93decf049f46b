#pragma once

#include "ui/lists/CellBase.h"

// An entry of the Kibbodex: unknown until the Kibbo was met.
class KibbodexCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& id, const std::string& assetId, const std::optional<std::string>& name,
               const std::string& number, bool isSeen, bool isCaught, bool isOwned);

private:
    std::shared_ptr<const Sprite> _unseenIcon;
};
