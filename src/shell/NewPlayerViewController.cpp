#include "shell/NewPlayerViewController.h"

#include "base/Text.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "kit/UINavigationController.h"
#include "kit/Validate.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"
#include "shell/SelectElementViewController.h"

#include <algorithm>

void NewPlayerViewController::loadView()
{
    newPlayerView = make<NewPlayerView>();
    newPlayerView->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    newPlayerView->initWithFrame(MainScreen::FRAME_FIX);
    newPlayerView->okTouch->click(this, [this] { checkName(); });
    view(newPlayerView);
}

void NewPlayerViewController::checkName()
{
    const auto& words = WordDataManager::WordCode;
    const std::string typed = newPlayerView->nameField->text();
    if (!Validate::betweenMinMaxLength(typed, 12, 3)) {
        newPlayerView->nameField->text("");
        return calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(words.warninputname));
    }
    if (!std::ranges::all_of(typed, [](char c) { return holds("a-zA-Z0-9_", c); }))
        return calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(words.errorinputname));

    name = typed;
    std::string question = words.confirminputname;
    if (const auto place = question.find("##"); place != std::string::npos) question.replace(place, 2, name);
    calloutViewController()->slideUp(make<PopupOkAndCancelViewController>(
        MainScreen::FRAME_FIX.width - 60, 170, question, Callback<>(this, [this] { gotoSelectElement(); })));
}

void NewPlayerViewController::gotoSelectElement()
{
    view()->touchable(false); // nothing leads back here
    after(500ms, this, [this] {
        navigationController()->pushViewControllerAnimated(make<SelectElementViewController>(name), false);
    });
}
