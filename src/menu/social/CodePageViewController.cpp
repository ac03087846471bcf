#include "menu/social/CodePageViewController.h"

#include "api/AddRefererAPI.h"
#include "api/RedeemCodeAPI.h"
#include "menu/pages/PageMeasures.h"
#include "menu/social/SocialPageViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/FramedTextField.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void CodePageViewController::loadView()
{
    const auto page = make<UIView>();
    const auto [width, height] = PageMeasures::PAGE_RECT;
    const auto text =
        page->addChild(make<TextField>(370, 120, prompt(), WordDataManager::CorrectFont("Kozuka"), 24, 0xFFFFFF));
    text->autoScale(true);
    text->moveTo((width - text->width()) / 2, height / 2 - 20 - 60);

    const auto box = page->addChild(make<FramedTextField>(218, 86, 37));
    box->moveTo((width - 218) / 2, height / 2 + 50);
    _field = box->field;
    _field->name("code");
    _field->fontFamily("Futura");
    _field->maxChars(8);

    const auto ok =
        page->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder), WordDataManager::WordCode.ok,
                                         WordDataManager::CorrectFont("Kozuka"), 24));
    ok->moveTo((width - ok->width()) / 2, height / 2 + 160);
    make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound()->clickNext(this, [this] { submit(_field->text()); });
    _field->enterTaps(ok);
    view(page->initWithFrame(PageMeasures::PAGE_RECT));
}

void CodePageViewController::say(const std::string& text)
{
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(text));
}

void CodePageViewController::sayAndLeave(const std::string& text)
{
    const Callback<> leave(this, [this] { goTo(make<SocialPageViewController>()); });
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(text, nullptr, leave));
}

std::string RefererIDPageViewController::title() const
{
    return WordDataManager::WordCode.referer;
}

std::string RefererIDPageViewController::prompt() const
{
    return WordDataManager::WordCode.enterrefereridtoget5gem;
}

void RefererIDPageViewController::submit(const std::string& refererID)
{
    const auto& words = WordDataManager::WordCode;
    if (refererID == UserData::getInstance()->id()) return say(words.youcantaddyourself);
    const auto request = make<AddRefererAPI>(refererID);
    request->onComplete(this, [this] { sayAndLeave(words.rewardgiftsended); });
    request->onError(this, [this](const APIErrorEvent& error) { say(error.errorMessage); });
    request->load();
}

std::string RedeemCodePageViewController::title() const
{
    return WordDataManager::WordCode.redeemcode;
}

std::string RedeemCodePageViewController::prompt() const
{
    return WordDataManager::WordCode.inputserialcode;
}

void RedeemCodePageViewController::submit(const std::string& serialCode)
{
    if (serialCode.empty()) return say(prompt());
    const auto request = make<RedeemCodeAPI>(serialCode);
    request->onComplete(this, [this, request = request.get()] { sayAndLeave(request->comment); });
    request->onError(this, [this](const APIErrorEvent& error) { say(error.errorMessage); });
    request->load();
}
