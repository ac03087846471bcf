#include "shell/NewPlayerView.h"

#include "kit/MainScreen.h"
#include "kit/Validate.h"
#include "model/WordDataManager.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/FramedTextField.h"

namespace {
constexpr double centre = MainScreen::FRAME_FIX.width / 2;
constexpr std::uint32_t white = 0xFFFFFF, gold = 0xFFD700, darkBrown = 0x544627;
}

UIView* NewPlayerView::initWithFrame(CGRect frame)
{
    const auto& words = WordDataManager::WordCode;
    const auto panel = addChild(make<BG9Slide>(320, nullptr, BG9Slide::WITH_JEWEL_UP));
    panel->moveTo(centre - panel->bg_width() / 2, 300);
    addText(words.welcometoardentide, 350, 200, 30, white);
    addText(words.inputyourname, 400, 350, 30, darkBrown);
    addNameField();
    addText(words.warninputname, 350, 550, 22, darkBrown);

    const auto ok = addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder), words.ok,
                                               WordDataManager::CorrectFont("Kozuka"), 24));
    ok->moveTo(centre - Bigasset::btn_red_withborder->width() / 2, 670);
    okTouch = make<TouchComposer>(ok)->initAsAlphaButton();
    nameField->enterTaps(ok);
    return UIView::initWithFrame(frame);
}

void NewPlayerView::addText(const std::string& text, double width, double y, double fontSize, std::uint32_t colour)
{
    const auto label =
        addChild(make<TextField>(width, 100, text, WordDataManager::CorrectFont("Kozuka"), fontSize, colour));
    label->autoScale(true);
    label->moveTo(centre - width / 2, y - 50);
}

void NewPlayerView::addNameField()
{
    const double width = Bigasset::textfield_top_border->width();
    const auto box = addChild(make<FramedTextField>(width, 88, 32, gold));
    box->moveTo(centre - width / 2, 400);
    nameField = box->field;
    nameField->name("name");
    nameField->maxChars(12);
    nameField->restrict(Validate::EMAIL_RESTRICT);
}
