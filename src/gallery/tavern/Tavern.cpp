#include "display/PictureLoad.h"
#include "gallery/GalleryPage.h"
#include "gallery/tavern/HeroListViewController.h"
#include "kit/UICalloutViewController.h"
#include "kit/UINavigationController.h"
#include "kit/UIScreen.h"
#include "presentation/Bigasset.h"

namespace {
/// Holds the stack of pages, and above it the sheets.
class TavernViewController : public UIViewController {
    void loadView() override { view(make<UIView>()->initWithFrame(UIScreen::applicationFrame())); }

    void viewDidLoad() override
    {
        const auto pages = make<UINavigationController>();
        addChildViewController(pages);
        const auto sheets = make<UICalloutViewController>(pages->view());
        calloutViewController(sheets);
        addChildViewController(sheets);
        pages->initWithRootViewController(make<HeroListViewController>());
    }
};

void fill(Container& page)
{
    if (!Bigasset::canvas) {
        Bitmap atlas = readPicture("spritesheet/bigasset.png");
        Bigasset::initWithBitmapData(atlas);
    }
    const double scale = page.toStage().a;
    UIScreen::initDeviceFrame(640, Stage::game()->size().height / scale - page.y(), scale);
    const auto tavern = make<TavernViewController>();
    page.addChild(tavern->view());
    page.removedFromStage().add(&page, [tavern] { tavern->destroy(); });
}

const GalleryPage tavern("Screens and sheets", fill);
}
