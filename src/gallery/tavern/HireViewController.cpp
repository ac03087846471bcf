#include "gallery/tavern/HireViewController.h"

#include "kit/UICalloutViewController.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/StyledLabel.h"
#include "presentation/TouchComposerWithSound.h"

void HireViewController::loadView()
{
    const auto sheet = make<UIView>();
    const auto panel = sheet->addChild(make<BG9Slide>(260, nullptr, BG9Slide::WITH_JEWEL_UP));
    panel->initWithQuad(260);
    panel->moveTo(40, 40);
    const auto offer = panel->addChild(make<StyledLabel>(_traveller.name + " offers to join you.", 0.8));
    offer->setAlignToCenter();
    offer->moveTo(280, 50);

    const auto join = panel->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red), "Welcome", "Kozuka", 26));
    join->moveTo(60, 130);
    make<TouchComposerWithSound>(join)->initAsAlphaButtonWithSound()->clickNext(this, [this] { accept(); });
    const auto refuse = panel->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red), "Not now", "Kozuka", 26));
    refuse->moveTo(303, 130);
    make<TouchComposerWithSound>(refuse)->initAsAlphaButtonWithSound()->clickBack(this, [this] { close(); });
    view(sheet->initWithFrame({640, 330}));
}

void HireViewController::accept()
{
    hired.dispatch(_traveller);
    close();
}

void HireViewController::close()
{
    calloutViewController()->slideOff(this);
}
