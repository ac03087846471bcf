#include "menu/popups/PopupPaymentView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

UIView* PopupPaymentView::initWithFrame(CGRect frame)
{
    addBg(160, frame.width);
    const auto button = [](const char* name) {
        return make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder), name, "Kozuka", 24);
    };
    const auto playStore = button("Play Store"), tenlio = button("Tenlio");
    add2Button(playStore, tenlio, frame.width, 550);
    playStoreTouch = make<TouchComposerWithSound>(playStore)->initAsAlphaButtonWithSound();
    tenlioTouch = make<TouchComposerWithSound>(tenlio)->initAsAlphaButtonWithSound();
    add1LineText(WordDataManager::WordCode.choosemethod, frame.width, 370);
    return UIView::initWithFrame(frame);
}
