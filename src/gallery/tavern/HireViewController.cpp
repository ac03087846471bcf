#include "gallery/tavern/HireViewController.h"

#include "gallery/tavern/Pieces.h"
#include "kit/UICalloutViewController.h"

namespace {
const Hero traveller{"Wren the Late", "light", 240};
}

void HireViewController::loadView()
{
    const auto sheet = make<UIView>();
    sheet->addChild(pieces::panel("bg_popup_9slide", 600, 320))->moveTo(20, 0);
    sheet->addChild(pieces::text(traveller.name + " offers to join you.", {40, 50, 560, 60}, 30, 0x544627));
    sheet->addChild(pieces::button("Hire", {110, 170}, this, [this] { accept(); }));
    sheet->addChild(pieces::button("Not now", {333, 170}, this, [this] { close(); }));
    view(sheet->initWithFrame({640, 330}));
}

void HireViewController::accept()
{
    hired.dispatch(traveller);
    close();
}

void HireViewController::close()
{
    calloutViewController()->slideOff(this);
}
