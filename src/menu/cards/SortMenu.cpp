#include "menu/cards/SortMenu.h"

#include "menu/pages/PageMeasures.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/TouchComposerWithSound.h"

namespace {
constexpr CGRect page = PageMeasures::PAGE_RECT;
constexpr double atRest = page.width, shown = page.width - 152;

Ref<Quad> dim(double alpha)
{
    const auto dim = make<Quad>(page.width, page.height, 0x000000);
    dim->y(PageMeasures::HEAD_WITH_NAV_HEIGHT);
    dim->alpha(alpha);
    dim->visible(false);
    return dim;
}
}

SortMenu::SortMenu(bool isSellPage) : _loading(addChild(dim(0.5))), _dim(addChild(dim(0.85)))
{
    double y = 240;
    for (const SortKey& key : SortKey::all()) {
        addKey(key, y);
        y += 55;
    }
    _priceKey = _keys.back();
    _keys.pop_back();
    if (!isSellPage) std::exchange(_priceKey, nullptr)->destroy();
}

void SortMenu::addKey(const SortKey& key, double y)
{
    const auto button = addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_to_left), key.label(),
                                                   WordDataManager::CorrectFont("Kozuka"), 24, -4));
    button->moveTo(atRest, y);
    button->name(str("sort", key.id));
    make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound()->clickNext(this,
                                                                                  [this, id = key.id] { close(id); });
    button->visible(false);
    _keys.push_back(button);
}

void SortMenu::toggle()
{
    if (_loading->visible()) return; // still on its way out
    _isOpen ? close() : open();
}

Tween& SortMenu::slide(Node* key, double x, Seconds time)
{
    stopTweens(key);
    return tween(key, time).to(prop::x, x);
}

void SortMenu::open()
{
    _isOpen = true;
    _dim->visible(true);
    Tween* arrival = nullptr;
    Seconds delay{};
    for (Node* key : _keys) {
        key->visible(true);
        key->touchable(true);
        arrival = &slide(key, shown, 0.2s).delay(delay);
        delay += 0.05s;
    }
    if (_priceKey)
        arrival->then(this, [this] {
            _priceKey->visible(true);
            _priceKey->touchable(true);
            slide(_priceKey, shown, 0.2s);
        });
}

void SortMenu::close(std::string_view picked)
{
    _isOpen = false;
    _dim->visible(false);
    _loading->visible(true);
    for (Node* key : _keys) {
        key->touchable(false);
        slide(key, atRest, 0.3s);
    }
    if (!_priceKey) return closed(picked);
    _priceKey->touchable(false);
    slide(_priceKey, atRest, 0.3s).then(this, [this, picked] { closed(picked); });
}

void SortMenu::closed(std::string_view picked)
{
    for (Node* key : _keys) key->visible(false);
    if (_priceKey) _priceKey->visible(false);
    _loading->visible(false);
    if (!picked.empty()) keyPicked.dispatch(picked);
}
