/*
 * Picks the catalogue to show without waiting for a server: the stored one if it parses and can be
 * drawn from, else the built-in table, else an empty catalogue.
 */
#include "app/GachaCatalogue.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

GachaData GachaCatalogue::Known() {
    const auto received =
        GachaData::LoadFromJsonStr(SaveDataController::Get().promotions.campaignGachaInfoJsonStr.value_or(""));
    if (received && received->CanDraw()) return *received;
    const auto builtIn = App::assetBundle->LoadJsonData(AssetBundleDefs::kGachaDefaultJsonFile, eGameMode::NONE);
    GachaData data = GachaData::LoadFromJsonStr(builtIn.value_or("{}")).value_or(GachaData());
    // Leaves promotions to a received catalogue; the built-in one never carries any.
    data.promotionData.reset();
    return data;
}

bool GachaCatalogue::CanPayOne(const GachaData& catalogue) {
    // An empty catalogue answers false.
    return std::ranges::any_of(catalogue.productDatas,
                               [](const auto& product) { return product.cost <= PlayerDefs::CouponCount(); });
}
