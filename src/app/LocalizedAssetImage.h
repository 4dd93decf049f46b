#pragma once

#include <memory>

#include "app/UIBase.h"
#include "engine/ui/Image.h"

// Shows the picture on its widget in the player's language, if it was drawn for it.
class LocalizedAssetImage : public BaseLocalizationUI {
public:
    static void Describe(ComponentType& type);

    bool setNativeSize = true;

    void OnCreate() override;
    void LanguageChangeHandle() override;
    // Another picture from now on, by its name and as it is in English.
    void ResetEnglishAsset(std::string name, std::shared_ptr<const Sprite> newSprite);

private:
    void Localize();

    std::string _name;  // of the picture among those of a language
    std::shared_ptr<const Sprite> _enSprite;
    Ref<Image> _image;
};
