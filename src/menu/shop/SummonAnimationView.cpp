#include "menu/shop/SummonAnimationView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"
#include "presentation/StyledLabel.h"

#include <algorithm>

namespace {
constexpr double ringY = 250; ///< the ring's middle, below that of the card
constexpr int pots = 5;
constexpr double potAngle = 360.0 / pots, degreesPerSecond = 18;
constexpr double radius = 220, flatness = 0.5;
constexpr double flameHeight = 30, flameSize = 50; ///< above the middle of its pot; both as from near by
constexpr int rareStar = 7;                        ///< from here on a card comes with a flash
constexpr double litBack = 0.5;                    ///< how bright a flame in the hand makes the card
constexpr Seconds patience = 5s;                   ///< until the room shows what to do

constexpr Property speed =
    property<ParticleAnimation>([](ParticleAnimation& p) { return p.emitter.speed.value; },
                                [](ParticleAnimation& p, double v) { p.emitter.speed.value = v; });

Ref<Image> centred(const Ref<Texture>& texture)
{
    const auto image = make<Image>(texture ? texture : Bigasset::BlankTexture);
    image->pivot(image->width() / 2, image->height() / 2);
    return image;
}
}

UIView* SummonAnimationView::initWithFrame(CGRect frame)
{
    addChild(_dusk);
    addChild(mainSprite);
    addChild(_flash)->blendMode(blend::add);
    addChild(quad);
    for (Quad* cover : {_dusk.get(), _flash.get(), quad.get()}) {
        cover->alpha(0);
        cover->touchable(false);
    }
    for (Container* layer : {backSprite.get(), frontSprite.get(), dragSprite.get()}) layer->y(ringY);
    return UIView::initWithFrame(frame);
}

void SummonAnimationView::layoutSubviews()
{
    const auto [width, height] = frame();
    for (Quad* cover : {static_cast<Quad*>(bg.get()), _dusk.get(), _flash.get(), quad.get()}) {
        if (!cover) continue;
        cover->width(width);
        cover->height(height);
    }
    mainSprite->moveTo(width / 2, height / 2);
    UIView::layoutSubviews();
}

void SummonAnimationView::playAnimate1Card(const Pictures& pictures, Face resultCard, Callback<> onComplete)
{
    play(pictures, {std::move(resultCard)}, std::move(onComplete));
    resultCardList.front().picture->alpha(0);
}

void SummonAnimationView::playAnimateMultipleCard(const Pictures& pictures, const std::vector<Face>& resultCardList,
                                                  Callback<> onComplete)
{
    play(pictures, resultCardList, std::move(onComplete));
}

void SummonAnimationView::play(const Pictures& pictures, const std::vector<Face>& faces, Callback<> onComplete)
{
    GameSoundManager::getInstance().playSummonBGM();
    _onComplete = std::move(onComplete);
    bg = make<Image>(pictures.bg);
    addChildAt(bg, 0);
    addCards(pictures, faces);
    for (int i = 0; i < pots; ++i) addPot(pictures);
    touched().add(this, [this](const Touch& touch) { takeTouch(touch); });
    after(patience, this, [this] { showHow(); });
    twist(0);
    eachFrame().add(this, [this](double seconds) { twist(seconds); });
    fadeIn();
    setNeedsLayout();
}

void SummonAnimationView::addCards(const Pictures& pictures, const std::vector<Face>& faces)
{
    backCard = centred(pictures.unknowBackCard);
    backResultCard = centred(pictures.resultBackCard);
    _cardWidth = backCard->width();
    addLight(pictures.light);
    const auto bigPot = midSprite->addChild(centred(pictures.bigPot));
    bigPot->y(backCard->height() / 2 + 50);
    midSprite->addChild(backCard);
    for (const Face& face : faces) {
        const auto picture = midSprite->addChild(centred(face.picture));
        picture->height(backResultCard->height());
        picture->width(0);
        resultCardList.push_back({picture, face.star});
    }
    midSprite->addChild(backResultCard);
    backResultCard->alpha(0);
    for (Image* back : {backCard.get(), backResultCard.get()})
        tween(back, 3s).to(prop::y, -20).ease(ease::cubicInOut).repeat(true);
}

void SummonAnimationView::addLight(const Ref<Texture>& picture)
{
    _light = _fireType == "summon_low" ? 0x60B0FF : _fireType == "summon_50_gems" ? 0xFFB850 : 0xB080FF;
    _rays->blendMode(blend::add);
    _rays->alpha(0);
    for (const double turn : {360, -360}) {
        const auto ray = _rays->addChild(centred(picture));
        ray->scale(turn > 0 ? 2.4 : 2);
        ray->colour(_light);
        tween(ray, 40s).to(prop::rotation, degrees(turn)).ease(ease::linear).repeat();
    }
    midSprite->addChild(_rays);
}

void SummonAnimationView::addPot(const Pictures& pictures)
{
    const std::size_t index = _pots.size();
    Pot& pot = _pots.emplace_back();
    pot.picture = centred(pictures.smallPot);
    pot.fireTouch = centred(pictures.fire);
    pot.fireTouch->name(str("flame", index));
    pot.fireTouch->pivot(pot.fireTouch->width() / 2, pot.fireTouch->height() + 30);
    pot.fireTouch->alpha(0.01);
    pot.fireParticles = make<ParticleAnimation>("bluefire", _fireType);
}

void SummonAnimationView::fadeIn()
{
    midSprite->alpha(0);
    tween(midSprite, 0.8s).to(prop::alpha, 1);
    for (Container* layer : {backSprite.get(), frontSprite.get(), dragSprite.get()}) {
        layer->alpha(0);
        tween(layer, 1.5s).delay(1.5s).to(prop::alpha, 1);
    }
}

void SummonAnimationView::twist(double seconds)
{
    _angle = std::fmod(_angle + degreesPerSecond * seconds, 360);
    for (std::size_t i = 0; i < _pots.size(); ++i) placePot(_pots[i], degrees(_angle + potAngle * double(i)));
}

void SummonAnimationView::placePot(Pot& pot, double angle)
{
    const Point place{std::cos(angle) * radius, std::sin(angle) * radius * flatness};
    const bool isNear = place.y >= 0;
    const double size = 0.8 + 0.3 * std::sin(angle);
    Container* const layer = isNear ? frontSprite : backSprite;
    const bool changes = pot.picture->parent() != layer;
    if (changes) layer->addChild(pot.picture);
    pot.picture->moveTo(place.x, place.y);
    pot.picture->scale(size);
    if (!pot.speeds) return;

    if (changes) {
        Container* const flames = isNear ? dragSprite : backSprite;
        flames->addChild(pot.fireTouch);
        flames->addChild(pot.fireParticles);
        pot.fireParticles->play(); // it stops whenever it leaves the stage
    }
    pot.fireTouch->scale(size);
    moveFlame(pot, place, size);
}

void SummonAnimationView::moveFlame(Pot& pot, Point place, double size)
{
    pot.fireTouch->moveTo(place.x, place.y);
    pot.fireParticles->moveTo(place.x, place.y - flameHeight * size);
    pot.fireParticles->emitter.startSize.value = flameSize * size;
}

Point SummonAnimationView::aim() const
{
    return {backCard->x(), backCard->y() - 150};
}

double SummonAnimationView::distanceToAim(const Pot& pot) const
{
    return std::hypot(pot.fireTouch->x() - aim().x, pot.fireTouch->y() - aim().y);
}

void SummonAnimationView::takeTouch(const Touch& touch)
{
    const Point finger = touch.position(*dragSprite);
    if (touch.phase == Touch::began && !_held) {
        _held = flameAt(finger);
        _held ? startImageHandler(*_held, finger) : showHow();
    }
    else if (_held && touch.phase == Touch::moved)
        draggingImageHandler(*_held, finger);
    else if (_held && touch.phase == Touch::ended)
        enddragImageHandler(*_held);
}

/// The flame that a finger means, or null. Its pot will do, too; once the room has shown how, any place.
SummonAnimationView::Pot* SummonAnimationView::flameAt(Point finger)
{
    const auto area = [this](const Pot& pot) {
        return pot.fireTouch->bounds(dragSprite).united(pot.picture->bounds(dragSprite));
    };
    const auto distance = [&](const Pot& pot) {
        const Rect place = area(pot);
        return std::hypot(place.x + place.width / 2 - finger.x, place.y + place.height / 2 - finger.y);
    };
    const bool means = _help || std::ranges::any_of(_pots, [&](const Pot& pot) { return area(pot).contains(finger); });
    return means ? &*std::ranges::min_element(_pots, {}, distance) : nullptr;
}

/// Writes what to do, while a flame goes ahead again and again.
void SummonAnimationView::showHow()
{
    if (_help || _held) return;
    _help = mainSprite->addChild(make<Container>());
    _help->touchable(false);
    const auto text = _help->addChild(
        make<StyledLabel>(WordDataManager::word("summon-how"), 1, StyledLabel::STYLE_TROJANPRO_WHITE, 0, 0, 560));
    text->name("how");
    text->setAlignToCenter();
    text->y(425); // on the floor in front of the pots
    tween(text, 0.7s).to(prop::alpha, 0.5).repeat(true);
    const auto flame = _help->addChild(make<ParticleAnimation>("bluefire", _fireType));
    flame->y(ringY + radius * flatness);
    flame->play();
    tween(flame, 1.6s).to(prop::y, aim().y + ringY).ease(ease::cubicInOut).repeat();
    _help->alpha(0);
    tween(_help, 0.5s).to(prop::alpha, 1);
}

void SummonAnimationView::startImageHandler(Pot& pot, Point finger)
{
    if (_help) tween(_help, 0.3s).to(prop::alpha, 0);
    GameSoundManager::getInstance().playSummonFireSound();
    tween(_dusk, 1s).to(prop::alpha, 0.55);
    pot.speeds = false;
    for (Pot& other : _pots) {
        if (&other == &pot) continue;
        tween(other.fireTouch, 1s).to(prop::alpha, 0);
        scatter(*other.fireParticles);
    }
    // In the hand it passes in front of the card, wherever its pot stands.
    dragSprite->addChild(pot.fireTouch);
    dragSprite->addChild(pot.fireParticles);
    pot.fireParticles->play();
    _grip = {pot.fireTouch->x() - finger.x, pot.fireTouch->y() - finger.y};
    distance = std::max(1.0, distanceToAim(pot));
}

void SummonAnimationView::scatter(ParticleAnimation& flame)
{
    tween(&flame, 0.8s).to(speed, 400).to(prop::alpha, 0);
}

void SummonAnimationView::draggingImageHandler(Pot& pot, Point finger)
{
    moveFlame(pot, {finger.x + _grip.x, finger.y + _grip.y});
    const double light = std::clamp((distance - distanceToAim(pot)) / distance, 0.0, litBack);
    backResultCard->alpha(light);
    _rays->alpha(light);
    if (backCard->y() != 0)
        for (Image* back : {backCard.get(), backResultCard.get()}) tween(back, 0.2s).to(prop::y, 0);
}

void SummonAnimationView::enddragImageHandler(Pot& pot)
{
    touched().remove(this); // the room goes on shielding the menu below it
    GameSoundManager& sounds = GameSoundManager::getInstance();
    sounds.stopSummonFireSound();
    sounds.playSummonShootSound();
    for (Image* back : {backCard.get(), backResultCard.get()}) tween(back, 0.5s).to(prop::y, 0);

    const Point goal{backCard->x(), -150};
    tween(pot.fireParticles, 0.5s).to(prop::x, goal.x).ease(ease::circIn);
    tween(pot.fireParticles, 0.5s).to(prop::y, goal.y - flameHeight).ease(ease::circOut);
    tween(pot.fireTouch, 0.5s).to(prop::x, goal.x).ease(ease::quartOut);
    tween(pot.fireTouch, 0.5s).to(prop::y, goal.y).ease(ease::quartInOut).then(this, [this, &pot] { strike(pot); });
}

void SummonAnimationView::strike(Pot& pot)
{
    tween(pot.fireTouch, 0.3s).to(prop::scale, 1.4).to(prop::alpha, 0);
    scatter(*pot.fireParticles);
    erupt();
    tween(backResultCard, 1s).to(prop::alpha, 1).then(this, [this] {
        resultCardList.size() == 1 ? showupCard() : showupManyCard();
    });
}

/// The card takes the flame in: light breaks out behind it, sparks out of the pot below.
void SummonAnimationView::erupt()
{
    tween(_rays, 1s).to(prop::alpha, 1);
    _rays->scale(0.6);
    tween(_rays, 1s).to(prop::scale, 1).ease(ease::backOut);
    const auto fountain = midSprite->addChild(make<ParticleAnimation>("summon", _fireType));
    fountain->y(backCard->height() / 2);
    fountain->emitter.sourceX.variance = _cardWidth / 2;
    fountain->start(1.6s);

    const auto tremble = timeline(mainSprite);
    const double middle = mainSprite->x();
    for (const double away : {7, -6, 5, -4, 3, -2, 0}) tremble->append(mainSprite, 0.05s).to(prop::x, middle + away);
}

void SummonAnimationView::startReveal()
{
    backCard->removeFromParent();
    _reveal = timeline(this);
}

void SummonAnimationView::showupCard()
{
    startReveal();
    const auto& [picture, star] = resultCardList.front();
    picture->alpha(1);
    _reveal->append(backResultCard, 1s).to(prop::width, 0).ease(ease::quintIn).then(this, [this, star = star] {
        shine(star);
        GameSoundManager::getInstance().playSummonFlipSlowSound();
    });
    _reveal->append(picture, 2s).to(prop::width, _cardWidth).ease(ease::quintOut).then(this, [] {
        GameSoundManager::getInstance().playSummonBrinkSound();
    });
    endWithBlack();
}

void SummonAnimationView::showupManyCard()
{
    startReveal();
    const auto turned = [this](int star) {
        return [this, star] {
            shine(star);
            GameSoundManager::getInstance().playSummonFlipFastSound();
        };
    };
    _reveal->append(backResultCard, 0.5s)
        .to(prop::width, 0)
        .ease(ease::quintIn)
        .then(this, turned(resultCardList.front().star));
    for (std::size_t i = 0; i < resultCardList.size(); ++i) {
        const auto& [picture, star] = resultCardList[i];
        _reveal->append(picture, 0.7s).to(prop::width, _cardWidth).ease(ease::quintOut).then(this, [star = star] {
            if (star >= rareStar) GameSoundManager::getInstance().playSummonBrinkSound();
        });
        if (i + 1 == resultCardList.size()) break;
        _reveal->append(picture, 0.2s)
            .to(prop::width, 0)
            .ease(ease::quintIn)
            .then(this, turned(resultCardList[i + 1].star));
    }
    endWithBlack();
}

void SummonAnimationView::shine(int star)
{
    const bool isRare = star >= rareStar;
    if (isRare) {
        _flash->alpha(0.6);
        tween(_flash, 0.8s).to(prop::alpha, 0);
        _rays->scale(1.5);
        tween(_rays, 0.9s).to(prop::scale, 1);
    }
    for (const auto& ray : _rays->children()) static_cast<Image*>(ray.get())->colour(isRare ? 0xFFE070 : _light);
    const auto burst = frontSprite->addChild(make<ParticleAnimation>("boom"));
    burst->moveTo(backResultCard->x(), backResultCard->y() - ringY);
    burst->shack();
}

void SummonAnimationView::endWithBlack()
{
    _reveal->pause(2s);
    _reveal->append(quad, 1.5s).to(prop::alpha, 1);
    _reveal->then(this, [this] { finish(); });
}

void SummonAnimationView::finish()
{
    mainSprite->destroyChildren();
    _pots.clear();
    GameSoundManager::getInstance().playScreenBGM();
    _onComplete.finish();
}
