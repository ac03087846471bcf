#pragma once

#include "battle/Done.h"
#include "display/Container.h"
#include "display/Image.h"
#include "presentation/ButtonLabel.h"

/// The scenes that cover the battle for a moment: victory, defeat, and the sign of a buff or curse.
class BattleAnimationViewControll : public Object {
public:
    BattleAnimationViewControll();
    void destroy() override;

    const Ref<Container> view = make<Container>();

    /// The kinds are words of GameAnimateTypeEnum.
    void playWinAnimation(std::string_view type, Done onComplete);
    void playLoseAnimation(std::string_view type, Callback<bool> useLifeBottle);

    /// Equal requests join the scene that is on, others wait for its end. Each is answered once.
    void playBuffAnimation(std::string_view curseType, std::string_view curseStatus, Done onComplete);

private:
    struct Buff {
        std::string_view type, status;
        std::vector<Done> waiting;
    };

    void showAnimation();
    void closeAnimate(Seconds fading, std::function<void()> then);
    /// Lets the whole scene fade away while it grows or shrinks.
    void vanish(Seconds delay, double scale, std::function<void()> then);
    Ref<Image> piece(Texture* picture, double width = 0, double height = 0);
    std::pair<Ref<Image>, Ref<Image>> rays();
    void choose(bool useLifeBottle);
    void showNextBuff();
    void makeRoom();
    void buildIcon(Container& group, std::string_view curseType);

    const Ref<Quad> _quad;
    const Ref<Container> _sprite = make<Container>(); ///< the pieces of the present scene
    const Ref<ButtonLabel> _acceptBtn, _okBtn, _cancleBtn;
    Callback<bool> _useLifeBottle;
    std::vector<Buff> _buffs; ///< the first is on the screen
    TimerId _buffEnds = 0;
};
