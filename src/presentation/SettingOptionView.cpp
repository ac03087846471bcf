#include "presentation/SettingOptionView.h"

#include "base/Text.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

#include <algorithm>

namespace {
constexpr double firstRow = 370, rowHeight = 80;
}

UIView* SettingOptionView::initWithFrame(CGRect frame)
{
    PopupBaseView::initWithFrame(frame);
    const auto& words = WordDataManager::WordCode;
    addBg(isCanChangeLanguage ? 320 : 220, frame.width, {}, BG9Slide::DOWN, false);
    const auto ok = redButton(words.ok);
    add1Button(ok, frame.width, isCanChangeLanguage ? 670 : 570);
    okTouch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();
    addLabel(words.music, firstRow);
    addLabel(words.effect, firstRow + rowHeight);
    return this;
}

void SettingOptionView::addLabel(const std::string& text, double y)
{
    const double height = Bigasset::btn_on->height();
    const auto label = addChild(make<TextField>(150, 40, text, WordDataManager::CorrectFont("Kozuka"), 28, darkBrown));
    label->autoScale(true);
    label->hAlign(HAlign::left);
    label->moveTo(140, y + (height - 40) / 2);
}

Ref<TouchComposerWithSound> SettingOptionView::addTriggerButton(Ref<TriggerButton> trigger)
{
    addChild(trigger)->moveTo(300, firstRow + rowHeight * triggers++);
    const auto area = addChild(make<Quad>(trigger->width(), trigger->height()));
    area->alpha(0);
    area->moveTo(trigger->x(), trigger->y());
    return make<TouchComposerWithSound>(area);
}

void SettingOptionView::addLanguageBtn()
{
    std::string code = WordDataManager::core().language();
    std::ranges::transform(code, code.begin(), [](unsigned char c) { return std::toupper(c); });
    const auto button = make<ButtonLabel>(make<Image>(Bigasset::btn_long_red_withbolder),
                                          str(WordDataManager::WordCode.language, " - ", code),
                                          WordDataManager::CorrectFont("Kozuka"), 24);
    button->name("language");
    add1Button(button, frame().width, 540);
    changeLanguageTouch = make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound();
}
