#include "gallery/tavern/HeroViewController.h"

#include "kit/UINavigationController.h"
#include "kit/UIScreen.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/StyledLabel.h"
#include "presentation/TouchComposerWithSound.h"

void HeroViewController::loadView()
{
    const auto page = make<UIView>();
    page->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    page->background(make<UIColor>()->initWithTexture(Bigasset::bg_app));
    const auto panel = page->addChild(make<BG9Slide>(420, nullptr, BG9Slide::WITH_JEWEL_UP));
    panel->initWithQuad(420);
    panel->moveTo(40, 70);

    const auto sign = panel->addChild(make<Image>(_hero.sign));
    sign->pivot(sign->width() / 2, sign->height() / 2);
    sign->scale(1.8);
    sign->moveTo(280, 150);
    tween(sign, 1.2s).to(prop::scale, 2).ease(ease::sineInOut).repeat(true);

    double y = 270;
    for (const std::string& line : {_hero.name, str("Attack ", _hero.attack)}) {
        const auto label = panel->addChild(make<StyledLabel>(line, 0.9));
        label->setAlignToCenter();
        label->moveTo(280, y);
        y += 60;
    }

    const auto back = page->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red), "Return", "Kozuka", 26));
    back->moveTo(221, 560);
    make<TouchComposerWithSound>(back)->initAsAlphaButtonWithSound()->clickBack(
        this, [this] { navigationController()->popViewControllerAnimated(); });
    view(page->initWithFrame(UIScreen::applicationFrame()));
}
