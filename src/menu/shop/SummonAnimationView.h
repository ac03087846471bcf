#pragma once

#include "base/Timeline.h"
#include "display/Image.h"
#include "kit/UIView.h"
#include "presentation/ParticleAnimation.h"

/// The room in which cards are summoned. Five pots of fire circle about a card that floats face down. The player takes
/// one of the flames and lets it go; it shoots into the card, which turns over and shows what has come. Whoever waits
/// is shown how, and then a touch anywhere takes the nearest flame.
class SummonAnimationView final : public UIView {
public:
    struct Pictures {
        Ref<Texture> bg, unknowBackCard, bigPot, smallPot, resultBackCard, fire, light;
    };
    struct Face {
        Ref<Texture> picture;
        int star;
    };

    UIView* initWithFrame(CGRect frame) override;

    /// The kind of summoning, which colours flames and light. Comes before the animation.
    void fireType(std::string value) { _fireType = std::move(value); }

    /// Plays until the screen is black and all pictures are gone, then calls the function.
    void playAnimate1Card(const Pictures& pictures, Face resultCard, Callback<> onComplete);
    void playAnimateMultipleCard(const Pictures& pictures, const std::vector<Face>& resultCardList,
                                 Callback<> onComplete);

protected:
    void layoutSubviews() override;

private:
    /// A pot of the ring, and its flame.
    struct Pot {
        Ref<Image> picture;
        Ref<Image> fireTouch; ///< where the flame can be taken, a little larger than it
        Ref<ParticleAnimation> fireParticles;
        bool speeds = true; ///< the flame follows its pot
    };

    void play(const Pictures& pictures, const std::vector<Face>& faces, Callback<> onComplete);
    void addCards(const Pictures& pictures, const std::vector<Face>& faces);
    void addLight(const Ref<Texture>& picture);
    void addPot(const Pictures& pictures);
    void fadeIn();
    void twist(double seconds);
    void placePot(Pot& pot, double angle);

    void takeTouch(const Touch& touch);
    Pot* flameAt(Point finger);
    void showHow();
    void startImageHandler(Pot& pot, Point finger);
    void draggingImageHandler(Pot& pot, Point finger);
    void enddragImageHandler(Pot& pot);
    void moveFlame(Pot& pot, Point place, double size = 1);
    static void scatter(ParticleAnimation& flame);
    void strike(Pot& pot);
    Point aim() const;
    double distanceToAim(const Pot& pot) const;

    void showupCard();
    void showupManyCard();
    void startReveal();
    void shine(int star);
    void erupt();
    void endWithBlack();
    void finish();

    const Ref<Container> mainSprite = make<Container>();
    const Ref<Container> backSprite = mainSprite->addChild(make<Container>());
    const Ref<Container> midSprite = mainSprite->addChild(make<Container>());
    const Ref<Container> frontSprite = mainSprite->addChild(make<Container>());
    const Ref<Container> dragSprite = mainSprite->addChild(make<Container>());
    const Ref<Quad> quad = make<Quad>(1, 1, 0x000000);
    const Ref<Quad> _dusk = make<Quad>(1, 1, 0x080418); ///< falls over the room while the card is lit
    const Ref<Quad> _flash = make<Quad>(1, 1, 0xFFF0C0);
    const Ref<Container> _rays = make<Container>(); ///< light behind the card
    std::uint32_t _light = 0;                       ///< its colour
    Ref<Image> bg;

    Ref<Image> backCard, backResultCard;
    struct ResultCard {
        Ref<Image> picture;
        int star;
    };
    std::vector<ResultCard> resultCardList;
    double _cardWidth = 0;

    std::vector<Pot> _pots;
    Pot* _held = nullptr;
    Ref<Container> _help; ///< shows what to do, once it is needed
    double _angle = -90; ///< of the ring, in degrees
    Point _grip;         ///< from the finger to the flame that it holds
    double distance = 1; ///< of the flame from the card, when it was taken

    std::string _fireType;
    Ref<Timeline> _reveal;
    Callback<> _onComplete;
};
