#include "gallery/GalleryPage.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentImageButton.h"
#include "presentation/Bigasset.h"
#include "presentation/BlinkObject.h"
#include "presentation/ButtonLabel.h"
#include "presentation/MenuItemView.h"
#include "presentation/RunningNumber.h"
#include "presentation/TouchComposerWithSound.h"

namespace {
void fill(Container& page)
{
    const auto& words = WordDataManager::WordCode;
    const auto font = WordDataManager::CorrectFont("Kozuka");

    double y = 0;
    const std::pair<Texture*, const std::string&> rows[] = {{Bigasset::icon_friend, words.friendslist},
                                                            {Bigasset::icon_gift_bag, words.dailyloginreward},
                                                            {Bigasset::icon_help2, words.gameguide}};
    for (const auto& [icon, text] : rows) {
        const auto row = page.addChild(make<MenuItemView>());
        row->initAsTextLabelMenuItem(text, icon, y == 0 ? MenuItemView::BG_LIST_TYPE_A : MenuItemView::BG_LIST_TYPE_B);
        row->y(y);
        y += row->height() + 4;
    }
    page.addChild(make<MenuItemView>())->initAsTextLabelMenuItem(words.logout)->y(y);
    y += 110;

    const std::pair<Texture*, const std::string&> buttons[] = {{Bigasset::btn_red, words.ok},
                                                               {Bigasset::btn_yellow, words.cancel},
                                                               {Bigasset::btn_red_withborder, words.startquest},
                                                               {Bigasset::btn_blue_with_bolder, words.enhance},
                                                               {Bigasset::btn_gray_withbolder, words.evolve}};
    double x = 20;
    for (const auto& [picture, text] : buttons) {
        const auto button = page.addChild(make<ButtonLabel>(make<Image>(picture), text, font, 26));
        make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound()->clickNext(&page, [] {});
        button->moveTo(x, y);
        x += 202;
        if (x > 600) x = 20, y += 100;
    }
    const auto longButton =
        page.addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_long_red_withbolder), words.buy, font, 26));
    longButton->moveTo(20, y + 100);
    const auto close = page.addChild(make<ArdentImageButton>());
    close->initWithTexture(Bigasset::btn_cross);
    close->moveTo(500, y + 100);

    const auto number = page.addChild(make<RunningNumber>(200, 50, 0, 40, "Futura", true));
    number->moveTo(20, y + 200);
    every(2s, number, [number = number.get()] { number->setNumber(number->text() == "0" ? 1'234'567 : 0); });
    page.addChild(make<BlinkObject>(make<Image>(Bigasset::buff_up), 1s, 0.1s, 0.2))->moveTo(260, y + 200);
}

const GalleryPage buttons("Buttons and rows", fill);
}
