/*
 * Shows a row of dots as the position among pages. SetUp matches the number of dots to the pages
 * and leaves the choice of the highlighted one to SetPage. That works out the new dot from the
 * page and dot before it, so SetUp has to come first.
 */
#include "ui/MenuPageIndexBar.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MenuPageIndexBar);

void MenuPageIndexBar::Describe(ComponentType& type) {
    type.Field("normalSpr", &MenuPageIndexBar::normalSpr);
    type.Field("highlightedSpr", &MenuPageIndexBar::highlightedSpr);
}

void MenuPageIndexBar::SetUp(int iconMax, int pageTotal, int pageNumber) {
    _pageTotal = pageTotal;
    _currentPageNumber = -1;
    const std::size_t count = static_cast<std::size_t>(std::max(1, std::min(iconMax, pageTotal)));
    // Looked up once. The first dot is never removed, as count is at least 1, and so can serve as
    // the model each time.
    if (_icons.empty()) _icons.emplace_back(object().Find("Instance")->Get<Image>());
    while (_icons.size() > count) {
        _icons.back()->object().Destroy();
        _icons.pop_back();
    }
    while (_icons.size() < count) {
        SceneObject& icon = SceneObject::New("Icon", &object());
        icon.transform().SetAnchoring(_icons.front()->object().transform().anchoring());
        _icons.emplace_back(&icon.Add<Image>());
    }
    SetPage(pageNumber);
}

// With 5 dots and 10 pages, steps from page 1 highlight dots 1, 2 and 3, then stay on 3 until page
// 10 takes dot 4. On the way back dot 1 holds until page 1.
void MenuPageIndexBar::SetPage(int newPageNumber) {
    const int count = static_cast<int>(_icons.size());
    int icon = _currentIconIndex;
    if (_currentPageNumber < 0) icon = count / _pageTotal * (newPageNumber - 1);
    else if (newPageNumber < _currentPageNumber) icon = newPageNumber == 1 ? 0 : icon > 1 ? icon - 1 : icon;
    else if (newPageNumber > _currentPageNumber)
        icon = newPageNumber == _pageTotal ? count - 1 : icon < count - 2 ? icon + 1 : icon;
    _currentPageNumber = newPageNumber;
    SetPageIconHighlighted(icon);
}

void MenuPageIndexBar::SetPageIconHighlighted(int iconIndex) {
    _currentIconIndex = iconIndex;
    for (std::size_t i = 0; i < _icons.size(); ++i) {
        _icons[i]->SetSprite(static_cast<int>(i) == iconIndex ? highlightedSpr : normalSpr);
        _icons[i]->SetNativeSize();
    }
}
