#pragma once

#include "content/ProductContentData.h"
#include "engine/core/Component.h"

// One thing that a product of the store contains. Children, each of which may be missing: "Icon", "Name", "Amount",
// which also holds its label.
class ProductContentCell : public Component {
public:
    void SetUp(const ProductContentData& offered);

    // Fills the cells below an object, in their order; those left over stay away. A long row becomes smaller.
    static void Fill(SceneObject& row, const std::vector<ProductContentData>& contents);
};
