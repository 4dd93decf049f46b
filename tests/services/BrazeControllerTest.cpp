/*
 * Checks which user attributes reach the messaging service, and when. Consent opens the way, a
 * value goes out only if it differs from the last one sent, and a reset or withdrawn consent
 * clears that memory.
 */
#include "services/BrazeController.h"

#include "engine/core/Engine.h"
#include "profile/SaveDataController.h"

// Writes consent and attributes into one string, so their order is checked too.
struct HeardMessages : MessagingService {
    std::string heard;
    void Allow(bool isAllowed) override { heard += isAllowed ? "allowed " : "forget "; }
    void ChangeUser(const std::string&) override {}
    void SetAttribute(const std::string& key, const nlohmann::ordered_json& value) override {
        heard += key + "=" + value.dump() + " ";
    }
    void UnsetAttribute(const std::string&) override {}
    void LogEvent(const std::string&, const nlohmann::ordered_json&) override {}
    void LogPurchase(const std::string&, const std::string&, double) override {}
    void Flush() override {}
};

TEST(BrazeController, SendsAnAttributeOnlyWhenItHasChanged) {
    Engine engine;
    HeardMessages service;
    SceneObject& root = SceneObject::New("App");
    root.Add<SaveDataController>();
    auto& braze = root.Add<BrazeController>(service);
    braze.LogUserAttribute("level", 4);  // nobody has agreed yet
    BrazeController::otIdentifier = "messages";
    // Only the answer under otIdentifier counts, so this one opens nothing.
    braze.ConsentHandler("adverts", true);
    braze.ConsentHandler("messages", true);
    braze.LogUserAttribute("level", 5);
    braze.LogUserAttribute("level", 5);
    // Neither the repeated 5 nor the empty name is sent.
    braze.LogUserAttribute("name", "");
    braze.LogUserAttribute("name", "Ida");
    braze.LogUserAttribute("level", 6);
    EXPECT_EQ(service.heard, "allowed level=5 name=\"Ida\" level=6 ");
    service.heard.clear();
    braze.ResetUserAttributes(eGameMode::CAMPAIGN);
    braze.LogUserAttribute("level", 6);
    EXPECT_EQ(service.heard, "level=6 ");
    // The 7 is dropped while consent is missing. After the new consent 6 goes out again, although
    // it was the last value sent before.
    braze.ConsentHandler("messages", false);
    braze.LogUserAttribute("level", 7);
    braze.ConsentHandler("messages", true);
    braze.LogUserAttribute("level", 6);
    EXPECT_EQ(service.heard, "level=6 forget allowed level=6 ");
}
