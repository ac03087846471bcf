#include "battle/screen/FadingPopup.h"

#include "display/Image.h"
#include "kit/TouchComposer.h"

void FadingPopup::fadeIn(UIView& popup)
{
    const auto dark = make<Quad>(popup.width(), popup.height(), 0);
    dark->alpha(0.7);
    popup.addChildAt(dark, 0);
    popup.alpha(0);
    tween(&popup, 0.3s).to(prop::alpha, 1);
}

void FadingPopup::closeWith(UIView& popup, Node& button, Callback<> function)
{
    make<TouchComposer>(&button)->initAsAlphaButton()->click(&popup, [&popup, &button, function]() mutable {
        button.touchable(false);
        function.finish();
        tween(&popup, 0.3s).to(prop::alpha, 0).then(&popup, [&popup] { popup.destroy(); });
    });
}
