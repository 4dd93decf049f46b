/*
 * Checks two kinds of content against literal input: the store product table, with the products
 * made on request for promotions, and the start times of promotions. The product test fills the
 * table before set-up, then follows lookups by index, id and platform id. Promotional products
 * live in a static list that outlasts a test, so it is emptied before and after.
 */
#include "content/IAPDefs.h"
#include "content/Json.h"
#include "content/LimitedTimePromoData.h"
#include "tests/support/Rules.h"

TEST_F(Rules, FindsProductsOfTheStore) {
    tables["IAPInfo"] = R"([{"iap_id": "A", "type": "PACK", "isdisplayed": true, "android_id": "shop.a"},
        {"iap_id": "B", "type": "COUPON", "android_id": "shop.b", "content": [{"quantity": 25, "reward": "COUPON"}]},
        {"iap_id": "C", "type": "COUPON", "android_id": "shop.c", "content": [{"quantity": 400, "reward": "COUPON"}]}])";
    IAPDefs::SetUp();  // both modes read the same table here
    IAPDefs::_ltpProducts.clear();
    // Three rows read once for each of two modes give 3 + 3 = 6, so table indices run from 0 to 5.
    ASSERT_EQ(IAPDefs::GetCount(), 6);
    EXPECT_EQ(IAPDefs::GetAllDisplayedProductsOfType(IAPType::PACK, eGameMode::MULTIPLAYER).size(), 1u);
    // The space, the hyphen and the exclamation mark do not count in the comparison: what is left
    // is shop.a.
    EXPECT_EQ(IAPDefs::GetProductForPlatformId("sh op-.a!"), IAPDefs::GetProduct(0));
    EXPECT_EQ(IAPDefs::GetProductForPlatformId("shop.x"), nullptr);

    // An unknown id with the ltp part yields a product instead of null. It is kept, so asking
    // again returns the same object, and it takes index 6, right behind the table.
    const IAPProduct promoted = IAPDefs::GetProductForPlatformId("shop.ltp.a");
    EXPECT_EQ(IAPDefs::GetProductForPlatformId("shop.ltp.a"), promoted);
    EXPECT_EQ(IAPDefs::GetProduct(6), promoted);
    for (const int outside : {-1, 7}) EXPECT_EQ(IAPDefs::GetProduct(outside), nullptr);
    // Now the promoted product and a table row share an id, and the promoted one has to win.
    promoted->id = "A";
    EXPECT_EQ(IAPDefs::GetProduct("A"), promoted);

    const IAPProduct base = IAPDefs::GetProduct("B"), large = IAPDefs::GetProduct("C");
    EXPECT_EQ(IAPDefs::GetCouponCountDifferenceBetweenProducts(large.get(), base.get()), 0) << "without prices";
    base->price = 1;
    large->price = 8;
    // At the base rate a price of 8 buys 8 * 25 = 200 coupons, half of the 400 offered, hence 50.
    EXPECT_EQ(IAPDefs::GetCouponCountDifferenceBetweenProducts(large.get(), base.get()), 50);
    EXPECT_EQ(IAPDefs::GetCouponCountDifferenceBetweenProducts(large.get(), nullptr), 0);
    IAPDefs::_ltpProducts.clear();
}

TEST(Promotions, ReadTheServersTimes) {
    // Zone offsets are taken off to reach UTC, a time without a zone counts as UTC, fractions of a
    // second are dropped, and unreadable text gives 0.
    for (const auto& [text, seconds] :
         {std::pair("1970-01-02T00:00:01Z", 86401.0), std::pair("1970-01-02 00:00:01", 86401.0),
          std::pair("1970-01-02T02:00:00+02:00", 86400.0), std::pair("1970-01-01T23:00:00-01:00", 86400.0),
          std::pair("1970-01-02T00:00:01.250Z", 86401.0), std::pair("soon", 0.0)}) {
        EXPECT_EQ(LimitedTimePromoData::Parse({{"start_time", text}}).startTime, seconds) << text;
    }
}
