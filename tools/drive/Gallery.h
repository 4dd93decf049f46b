#pragma once

#include "app/StateBase.h"
#include "ui/lists/ScrollMenu.h"

// Every widget and cell of the toolkit in its states, a page at a time: "open GalleryState". The keys Right and Left
// turn the page, Space changes the language.
class GalleryState : public StateBase {
public:
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;

private:
    Steps LoadContent();
};

class GalleryUI : public UIBase {
public:
    void OnUpdate() override;
    void SetLabels() override { ShowPage(); }

private:
    void ShowPage();
    // A template with its upper left corner at a place counted from the page's upper left corner.
    SceneObject& Put(const std::string& resource, glm::vec2 place, glm::vec2 size = {0, 0});
    template <class T>
    T& Put(const std::string& resource, glm::vec2 place, glm::vec2 size = {0, 0}) {
        return *Put(resource, place, size).Get<T>();
    }
    ScrollMenu& List(float x, float width);
    void Note(const std::string& text, glm::vec2 place);

    void Buttons();
    void Kibbos();
    void Items();
    void Shops();
    void Storage();
    void Camps();
    void Quests();
    void Others();

    void Dialogue();
    void Question();
    void Attacks();
    void NewAttacks();
    void Bars();

    void OnlineKibbos();
    void OnlineStorage();
    void OnlineItems();
    void Friends();
    void Trades();
    void Arena();
    void Raid();

    Ref<SceneObject> _page;
    int _number = 0;
};
