#pragma once

#include "kit/UIView.h"
#include "presentation/BG9Slide.h"
#include "presentation/ButtonLabel.h"

/// What most popups look like: a framed sheet, a text in its middle, one or two buttons below.
class PopupBaseView : public UIView {
public:
    /// Adds the sheet, centred. Its parts are those of BG9Slide.
    BG9Slide* addBg(double height, double frameWidth, Ref<Image> icon = {}, BG9Slide::Border type = BG9Slide::DOWN,
                    bool isQuad = true, double y = 340);

    /// Adds a text that shrinks to fit; its centre stands 35 points below y.
    TextField* add1LineText(const std::string& text, double viewWidth, double y);

    /// Adds a button, centred.
    void add1Button(Ref<ButtonLabel> button, double viewWidth, double y = 0);

    /// Adds two buttons side by side.
    void add2Button(Ref<ButtonLabel> first, Ref<ButtonLabel> second, double viewWidth, double y = 530);

    /// The usual buttons: a red one, and a yellow one for the way back. Scripts find them as @ok and @cancel.
    static Ref<ButtonLabel> redButton(const std::string& text);
    static Ref<ButtonLabel> yellowButton(const std::string& text);

protected:
    static constexpr std::uint32_t darkBrown = 0x544627; ///< all texts on a sheet

    Ref<BG9Slide> bg;
};
