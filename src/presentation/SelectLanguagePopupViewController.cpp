#include "presentation/SelectLanguagePopupViewController.h"

#include "kit/UIScreen.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

namespace {
constexpr std::array languages{WordDataManager::ENGLISH, WordDataManager::THAI};
}

void SelectLanguagePopupViewController::loadView()
{
    _popup = make<SelectLanguagePopupView>();
    _popup->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    _popup->initWithFrame(UIScreen::applicationFrame());
    _choice = WordDataManager::core().language() == WordDataManager::THAI ? 1 : 0;
    _popup->select(_choice);
    for (std::size_t i = 0; i < _popup->languageTouch.size(); ++i)
        _popup->languageTouch[i]->clickNext(this, [this, i] { choose(i); });
    _popup->okTouch->clickNext(this, [this] { apply(); });
    view(_popup);
}

void SelectLanguagePopupViewController::choose(std::size_t entry)
{
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    _popup->select(entry);
    after(500ms, this, [this, entry] {
        ArdentideUtil::hideSpinner();
        _choice = entry;
    });
}

void SelectLanguagePopupViewController::apply()
{
    WordDataManager::core().language(languages[_choice]);
    _callback.finish();
    close();
}
