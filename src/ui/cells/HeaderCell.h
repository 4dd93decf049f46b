#pragma once

#include "engine/ui/Label.h"
#include "ui/CellBase.h"

// A title between the rows of a list.
class HeaderCell : public CellBase {
public:
    void SetUp(const std::string& text) override;

protected:
    void FindParts() override { _titleLabel = Part<Label>("TitleLabel"); }

private:
    Ref<Label> _titleLabel;
};
