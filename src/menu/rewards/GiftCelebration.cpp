#include "menu/rewards/GiftCelebration.h"

#include "display/TextField.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"

GiftCelebration::GiftCelebration(Ref<Texture> picture, const std::string& text) : Celebration(3s)
{
    const auto seal = add(Bigasset::bigcircle_gold, 0.1);
    tween(seal, 0.3s).to(prop::width, 244).to(prop::height, 244).to(prop::alpha, 1).ease(ease::quartOut);
    tween(seal, 0.2s).delay(0.3s).to(prop::width, 184).to(prop::height, 184).ease(ease::quintIn);
    at(0.3s, [] { GameSoundManager::getInstance().playGetItemSound(); });

    const auto* const rays = addRays(0.5s, {1.48, 1.56, 0.4, 0.7s, ease::quintOut, 540, 1s, ease::quintOut},
                                     {1.85, 1.95, 0.7, 0.7s, ease::quintOut, -720, 1s, ease::quintOut});
    turnOn(*rays, 1.5s, 320);
    addSparks(*this, 0.5s);
    tween(add(picture, 0.3), 0.5s).delay(0.5s).to(prop::scale, 1).to(prop::alpha, 1).ease(ease::quintOut);

    const auto bar = add(Bigasset::bar_red_mid);
    bar->y(59 + bar->height() / 2);
    const auto words = addChild(
        make<TextField>(bar->width() - 40, bar->height(), text, WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    words->autoScale(true);
    words->moveTo(-words->width() / 2, 59 - 3);
    words->alpha(0);
    for (Node* part : std::initializer_list<Node*>{bar, words}) tween(part, 0.3s).delay(0.5s).to(prop::alpha, 1);

    tween(this, 0.5s).delay(2.5s).to(prop::scale, 0).to(prop::alpha, 0).ease(ease::quintIn);
}
