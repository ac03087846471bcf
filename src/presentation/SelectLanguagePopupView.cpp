#include "presentation/SelectLanguagePopupView.h"

#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

UIView* SelectLanguagePopupView::initWithFrame(CGRect frame)
{
    struct Entry {
        const char* name;
        const char* font;
    };
    std::vector<Entry> entries{{"English", "Kozuka"}};
    if (ArdentideSetting::SERVER_ZONE != ArdentideSetting::SERVER_ZONE_CAMBODIA)
        entries.push_back({"ไทย", WordDataManager::THAI_FONT});

    const double height = 20 + 90 * double((entries.size() + 1) / 2);
    addBg(height, frame.width, {}, BG9Slide::DOWN, false, 300);
    const auto ok = redButton(WordDataManager::WordCode.ok);
    add1Button(ok, frame.width, 300 + height + 20);
    okTouch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();

    for (std::size_t i = 0; i < entries.size(); ++i) {
        const auto shown = addChild(entry(entries[i].name, entries[i].font));
        shown->moveTo(130 + 220 * double(i % 2), 330 + 80 * double(i / 2));
        languageTouch.push_back(make<TouchComposerWithSound>(shown));
    }
    return UIView::initWithFrame(frame);
}

Ref<Node> SelectLanguagePopupView::entry(const std::string& name, const std::string& font)
{
    const auto entry = make<Container>();
    const auto ball = entry->addChild(make<Image>(Bigasset::red_ball));
    ball->y((50 - ball->height()) / 2);
    const auto label = entry->addChild(make<TextField>(150, 50, name, font, 28, darkBrown));
    label->hAlign(HAlign::left);
    label->x(ball->width() + 10);
    return entry;
}

void SelectLanguagePopupView::select(std::size_t entry)
{
    for (std::size_t i = 0; i < languageTouch.size(); ++i) languageTouch[i]->touchObject()->alpha(i == entry ? 1 : 0.5);
}
