#include "menu/pages/NavigationBar.h"

#include "display/Image.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/BlinkObject.h"

NavigationBar::NavigationBar(bool hasBackButton, bool hasSortButton, Callback<> backButtonCallback,
                             Callback<> sortButtonCallback, bool isBackToWorld)
{
    _background = addChild(make<Image>(Bigasset::status_navigate_bar));
    addChild(make<BlinkObject>(make<Image>(Bigasset::status_navigate_bar2), 6s, 2s));

    const auto button = [this](Texture* picture, const char* name, bool isShown) {
        const auto shown = addChild(make<Image>(picture));
        shown->name(name);
        shown->visible(isShown);
        return shown;
    };
    _back = button(isBackToWorld ? Bigasset::btn_navbacktoworld : Bigasset::btn_navback, "back", hasBackButton);
    _back->moveTo(30, -10);
    _sort = button(Bigasset::btn_sort, "sort", hasSortButton);
    _sort->moveTo(490, 25);

    backTouchComposer = make<TouchComposerWithSound>(_back)->initAsAlphaButtonWithSound();
    if (hasBackButton) backTouchComposer->clickBack(this, [backButtonCallback] { backButtonCallback(); });
    sortTouchComposer = make<TouchComposerWithSound>(_sort)->initAsAlphaButtonWithSound();
    if (hasSortButton) sortTouchComposer->clickNext(this, [sortButtonCallback] { sortButtonCallback(); });
}

void NavigationBar::changeLabelByString(const std::string& text)
{
    if (_label) _label->destroy();
    const double height = 34; // for a single line, however long the names in it are
    _label = addChild(make<TextField>(370, height, text, WordDataManager::CorrectFont("Kozuka"), 24, 0xFFFFFF));
    _label->autoScale(true);
    _label->hAlign(HAlign::left);
    _label->moveTo(110, (_background->height() - height) / 2 - 3);
}
