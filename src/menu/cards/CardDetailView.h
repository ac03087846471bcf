#pragma once

#include "display/TextField.h"
#include "kit/UIView.h"
#include "menu/pages/ExpVBarController.h"
#include "model/UserCard.h"
#include "presentation/TouchComposerWithSound.h"

/// Everything about one card, on a full screen.
class CardDetailView final : public UIView {
public:
    /// Fills the view.
    void addCardInfo(const UserCard& card);

    /// Lets the card's picture come in, then calls the function.
    void playAnimate(Ref<Texture> picture, Callback<> onComplete);

    /// Shows the large picture faintly behind the texts, and that there is more to see of it.
    void addBgLargeCard(Ref<Texture> picture);

    /// Dims the view behind the large picture.
    void dim(bool value) { _quad->visible(value); }

    Ref<TouchComposerWithSound> goBackTouch, imageTouch;

private:
    void addGround();
    void addTitles(const CardData& data);
    void addExperience(const UserCard& card);
    void addStats(const UserCard& card);
    void addSkills(const UserCard& card);
    double addSkillDetailComponent(Texture* icon, const ISkillInfo* skill, double y);
    void addActiveSkillFigures(const UserCard& card, double y);
    TextField* addText(const std::string& text, const std::string& font, double size, HAlign align, const Rect& place);

    const Ref<Container> _ground = addChild(make<Container>());
    const Ref<Container> allSprite = addChild(make<Container>()); ///< all texts
    const Ref<Quad> _quad = addChild(make<Quad>(1, 1, 0x000000));
    Ref<Image> _picture, _largeCard;
    std::string _cost;
};
