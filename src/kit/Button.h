#pragma once

#include "display/Clickable.h"
#include "kit/Fill.h"
#include "kit/Label.h"
#include "kit/PointerEvents.h"
#include "kit/Theme.h"

/// A caption on a filled rectangle that is as large as the caption needs.
class Button final : public BaseUI, public Clickable {
public:
    static constexpr auto ALIGN_LEFT = "left";
    static constexpr auto ALIGN_RIGHT = "right";
    static constexpr auto ALIGN_CENTER = "center";

    /// The alignment says which point of the button stands at its x.
    explicit Button(std::shared_ptr<ButtonStyle> style, std::string text = {},
                    std::string registrationPointAlignment = ALIGN_LEFT, std::string textAlign = ALIGN_CENTER);

    std::string text() const override { return _label->text(); }
    void text(std::string value);
    Label* label() const { return _label; }

    double width() const override;
    double height() const override;
    void width(double value) override; ///< from now on the caption wraps inside
    void height(double) override { invalid(); }

    /// Follows the caption's width again.
    void autoSize();

    const std::shared_ptr<ButtonStyle>& style() const { return _style; }
    void style(std::shared_ptr<ButtonStyle> style);

    /// A disabled button looks grey and gives no feedback, but still tells of clicks.
    bool enabled() const override { return _enabled; }
    void enabled(bool value);

    Signal<>& clicked() { return _pointer.clicked; }

    Rect contentBounds() const override;

    void update() override;

private:
    void showState(std::vector<ImageFilter> Theme::*filters);

    std::shared_ptr<ButtonStyle> _style;
    std::string _registration;
    Ref<Fill> _fill;
    Ref<Label> _label;
    PointerEvents _pointer;
    bool _enabled = true;
};
