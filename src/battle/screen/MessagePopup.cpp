#include "battle/screen/MessagePopup.h"

#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/screen/FadingPopup.h"
#include "model/WordDataManager.h"

MessagePopup::MessagePopup(const std::string& text, Callback<> onOK)
{
    GameModel::getInstance().signalEnd.add(this, [this] { destroy(); });
    initWithFrame({640, 960});
    FadingPopup::fadeIn(*this);
    addBg(150, 640, {}, BG9Slide::DOWN, true, 320);
    const auto label = addChild(make<TextField>(490, 90, text, WordDataManager::CorrectFont("Kozuka"), 22, darkBrown));
    label->autoScale(true);
    label->moveTo(75, 350);
    const auto ok = redButton(WordDataManager::WordCode.ok);
    add1Button(ok, 640, 320 + 150);
    FadingPopup::closeWith(*this, *ok, std::move(onOK));
}

void MessagePopup::show(const std::string& text, Callback<> onOK)
{
    GameModel::getInstance().mainGameViewController->view()->addChild(make<MessagePopup>(text, std::move(onOK)));
}
