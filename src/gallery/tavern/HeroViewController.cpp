#include "gallery/tavern/HeroViewController.h"

#include "gallery/tavern/Pieces.h"
#include "kit/UINavigationController.h"
#include "kit/UIScreen.h"

void HeroViewController::loadView()
{
    const auto page = make<UIView>();
    page->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    page->background(make<UIColor>()->initWithTexture(pieces::texture("bg_app")));
    page->addChild(pieces::panel("bg_popup_9slide", 560, 470))->moveTo(40, 40);

    const auto sign = page->addChild(pieces::image("diamond_" + _hero.element));
    sign->pivot(sign->width() / 2, sign->height() / 2);
    sign->scale(2);
    sign->moveTo(320, 180);
    tween(sign, 1.2s).to(prop::scale, 2.2).ease(ease::sineInOut).repeat(true);

    page->addChild(pieces::text(_hero.name, {60, 300, 520, 60}, 40, 0x544627));
    page->addChild(pieces::text(str("Attack ", _hero.attack), {60, 370, 520, 50}, 28, 0x9C2020));
    page->addChild(
        pieces::button("Return", {221, 560}, this, [this] { navigationController()->popViewControllerAnimated(); }));
    view(page->initWithFrame(UIScreen::applicationFrame()));
}
