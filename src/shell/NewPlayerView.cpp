#include "shell/NewPlayerView.h"

#include "kit/MainScreen.h"
#include "kit/Validate.h"
#include "model/WordDataManager.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"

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
    const auto box = addChild(make<Container>());
    const double width = Bigasset::textfield_top_border->width(), height = 88;
    box->moveTo(centre - width / 2, 400);
    const auto fill = box->addChild(make<Image>(Bigasset::blacktexture));
    fill->width(width);
    fill->height(height);

    nameField = box->addChild(make<UIStageText>());
    nameField->name("name");
    nameField->moveTo(5, 15);
    nameField->width(width - 10);
    nameField->height(height - 26);
    nameField->paddingLeft(10);
    nameField->fontFamily("Kozuka Gothic Pr6N M");
    nameField->fontSize(32);
    nameField->fontColor(gold);
    nameField->textAlign("center");
    nameField->maxChars(12);
    nameField->restrict(Validate::EMAIL_RESTRICT);

    // The other two sides are the mirrored pictures of these.
    const auto addBorder = [&](Texture* picture, double x, double y, double scaleX, double scaleY) {
        const auto border = box->addChild(make<Image>(picture));
        border->scaleX(scaleX);
        border->scaleY(scaleY);
        border->moveTo(x, y);
        border->touchable(false);
    };
    const double side = (height - Bigasset::textfield_left_border->height()) / 2;
    addBorder(Bigasset::textfield_left_border, 0, side, 1, 1);
    addBorder(Bigasset::textfield_left_border, width, side, -1, 1);
    addBorder(Bigasset::textfield_top_border, 0, 0, 1, 1);
    addBorder(Bigasset::textfield_top_border, 0, height, 1, -1);
}
