#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

/// The calendar of the daily rewards: fifteen cells, with a stamp on each day that the player has reached.
class DailyLoginPopupView final : public PopupBaseView {
public:
    UIView* initWithFrame(CGRect frame) override;

    Ref<TouchComposerWithSound> touch;

private:
    void addDay(int index);

    /// The stamp of the day just reached falls onto its cell.
    void addRewardChecker(int index, bool falls);

    Point cell(int index) const;
    TextField* addText(const std::string& text, double size, Point middle, CGRect room);

    // Few kinds of things in each layer draw fast.
    const Ref<Container> imageSprite = make<Container>();
    const Ref<Container> textSprite = make<Container>();
};
