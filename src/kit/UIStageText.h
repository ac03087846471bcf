#pragma once

#include "display/Image.h"
#include "display/TextInput.h"
#include "kit/UIBaseComponent.h"
#include "kit/UITouchResponder.h"

/// Tells what happens to the text field of a UIStageText, after the component has handled it.
struct UIStageTextResponder {
    TextInput* stageText;
    Signal<> focusIn, focusOut, change;
};

/// A text field among the game's views. A tap lifts the field onto the native stage, where it stays at the same place
/// but above everything, and gives it the keyboard; the end of editing puts it back. The tab key leads from field to
/// field as far as a finger could go.
class UIStageText final : public UIBaseComponent {
public:
    /// How far to move the field up so that it stays above an on-screen keyboard, in device pixels.
    struct Offset {
        int offset;
        bool activekeyboard;
    };

    /// In a field of several lines, a line feed at the end can end editing instead of beginning a line.
    explicit UIStageText(bool Multiline = false, bool IsfocusOutOnReturnKey = false);
    void destroy() override;

    /// The size in whole points; fractions are dropped.
    double width() const override { return _width; }
    double height() const override { return _height; }
    void width(double value) override { change(_width, int(value)); }
    void height(double value) override { change(_height, int(value)); }

    /// Room between the edges and the text.
    int paddingTop() const { return _paddingTop; }
    int paddingBottom() const { return _paddingBottom; }
    int paddingLeft() const { return _paddingLeft; }
    int paddingRight() const { return _paddingRight; }
    void paddingTop(int value) { change(_paddingTop, value); }
    void paddingBottom(int value) { change(_paddingBottom, value); }
    void paddingLeft(int value) { change(_paddingLeft, value); }
    void paddingRight(int value) { change(_paddingRight, value); }

    /// Shown faintly while there is no text.
    const std::string& hint() const { return _stageText->prompt(); }
    void hint(std::string value) { _stageText->prompt(std::move(value), 0.2); }

    std::string text() const override { return _stageText->text(); }
    void text(const std::string& value) { _stageText->text(value); }

    void editable(bool value) { _stageText->editable(value); }

    /// Hiding the field also ends editing.
    using UIBaseComponent::visible;
    void visible(bool value) override;

    /// Begins editing without a tap.
    void assignFocus();

    /// The enter key ends typing here and taps a button.
    void enterTaps(Node* button);
    void selectRange(std::size_t anchorIndex, std::size_t activeIndex) { _stageText->select(anchorIndex, activeIndex); }
    std::size_t selectionAnchorIndex() const { return _stageText->anchor(); }
    std::size_t selectionActiveIndex() const { return _stageText->cursor(); }

    double fontSize() const { return _stageText->style().size; }
    void fontSize(double points);
    void fontFamily(std::string names);
    void fontWeight(const std::string& weight);   ///< "normal" or "bold"
    void fontPosture(const std::string& posture); ///< "normal" or "italic"
    void fontColor(std::uint32_t rgb) { _stageText->colour(rgb); }
    void textAlign(const std::string& align); ///< "left", "center" or "right"

    bool displayAsPassword() const { return _stageText->password(); }
    void displayAsPassword(bool value) { _stageText->password(value); }
    std::size_t maxChars() const { return _stageText->maxChars(); }
    void maxChars(std::size_t value) { _stageText->maxChars(value); }
    const std::string& restrict() const { return _stageText->restrict(); }
    void restrict(std::string allowed) { _stageText->restrict(std::move(allowed)); }
    void autoCapitalize(const std::string& which) { _stageText->capitals(which == "all"); }

    /// The real field, also for its wishes to an on-screen keyboard.
    TextInput* stageText() const { return _stageText; }
    bool multiline() const { return _stageText->multiline(); }

    UIStageTextResponder responder;
    Signal<const Offset&>& STAGETEXT_OFFSET() { return _offsetChanged; }

    Rect contentBounds() const override { return {0, 0, double(_width), double(_height)}; }

protected:
    void update() override;
    void draw(Renderer& renderer) override;

private:
    void change(int& field, int value);
    bool editing() const { return _stageText->parent() != this; }
    void putBack();
    void finishEditing();
    void handleChange();
    void handleKeyboard();
    static void typeInNext(bool backwards);

    int _width = 100, _height = 35;
    int _paddingTop = 0, _paddingBottom = 0, _paddingLeft = 0, _paddingRight = 0;
    bool _IsfocusOutOnReturnKey;
    bool _keyboardShown = false;
    Ref<TextInput> _stageText;
    Ref<Quad> _touchQuad; ///< unseen, takes the touches
    Ref<UITouchResponder> _touchResponder = make<UITouchResponder>();
    Signal<const Offset&> _offsetChanged;
};
