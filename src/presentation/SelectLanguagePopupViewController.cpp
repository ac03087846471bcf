#include "presentation/SelectLanguagePopupViewController.h"

#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

namespace {
constexpr std::array languages{WordDataManager::ENGLISH, WordDataManager::THAI};
}

void SelectLanguagePopupViewController::loadView()
{
    _popup = fillScreen<SelectLanguagePopupView>();
    _choice = WordDataManager::core().language() == WordDataManager::THAI ? 1 : 0;
    _popup->select(_choice);
    for (std::size_t i = 0; i < _popup->languageTouch.size(); ++i)
        _popup->languageTouch[i]->clickNext(this, [this, i] { choose(i); });
    _popup->okTouch->clickNext(this, [this] { apply(); });
}

void SelectLanguagePopupViewController::choose(std::size_t entry)
{
    _choice = entry;
    _popup->select(entry);
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    after(500ms, nullptr, ArdentideUtil::hideSpinner);
}

void SelectLanguagePopupViewController::apply()
{
    WordDataManager::core().language(languages[_choice]);
    _callback.finish();
    close();
}
