#include "kit/UIStageText.h"

#include "base/Number.h"
#include "display/Device.h"
#include "display/Renderer.h"
#include "display/Stage.h"
#include "kit/UIViewHelper.h"

#include <algorithm>

UIStageText::UIStageText(bool Multiline, bool IsfocusOutOnReturnKey) :
    _IsfocusOutOnReturnKey(IsfocusOutOnReturnKey), _stageText(make<TextInput>(_width, _height, Multiline)),
    _touchQuad(addChild(make<Quad>(_width, _height)))
{
    responder.stageText = _stageText;
    _touchQuad->alpha(0);
    _touchQuad->touched().add(
        this, [this](const Touch& touch) { UIViewHelper::processTouch(*_touchQuad, *_touchResponder, touch); });
    _touchResponder->addEventListener(UITouchEvent::TOUCH_TAB, this, [this] { assignFocus(); });
    _stageText->focusedIn().add(this, [this] {
        responder.focusIn.dispatch();
        handleKeyboard(); // it may be up already, for another field
    });
    _stageText->focusedOut().add(this, [this] { finishEditing(); });
    _stageText->changed().add(this, [this] { handleChange(); });
    keyboard::coverChanged().add(this, [this] { handleKeyboard(); });
    Device::instance().keyPressed.add(this, [](KeyPress& key) { // the first field that hears of it answers for all
        if (key.key == KeyPress::tab && !std::exchange(key.handled, true)) typeInNext(key.shift);
    });
    removedFromStage().add(this, [this] { _stageText->dropFocus(); });
    putBack();
}

void UIStageText::destroy()
{
    responder.focusIn.removeAll();
    responder.focusOut.removeAll();
    responder.change.removeAll();
    _stageText->dropFocus();
    _touchResponder->destroy();
    UIBaseComponent::destroy();
}

void UIStageText::change(int& field, int value)
{
    field = value;
    invalid();
}

void UIStageText::fontSize(double points)
{
    TextStyle style = _stageText->style();
    style.size = points;
    _stageText->style(std::move(style));
}

void UIStageText::fontFamily(std::string names)
{
    TextStyle style = _stageText->style();
    style.font = std::move(names);
    _stageText->style(std::move(style));
}

void UIStageText::fontWeight(const std::string& weight)
{
    TextStyle style = _stageText->style();
    style.bold = weight == "bold";
    _stageText->style(std::move(style));
}

void UIStageText::fontPosture(const std::string& posture)
{
    TextStyle style = _stageText->style();
    style.italic = posture == "italic";
    _stageText->style(std::move(style));
}

void UIStageText::textAlign(const std::string& align)
{
    _stageText->align(align == "center" ? HAlign::center : align == "right" ? HAlign::right : HAlign::left);
}

void UIStageText::assignFocus()
{
    if (editing() || !_stageText->editable() || !stage()) return;
    Stage::native()->addChild(_stageText);
    _stageText->touchable(true);
    _stageText->assignFocus();
}

void UIStageText::enterTaps(Node* button)
{
    _stageText->entered().add(button, [button] { Stage::tap(*button); });
}

void UIStageText::typeInNext(bool backwards)
{
    std::vector<UIStageText*> fields;
    const auto collect = [&](const auto& self, Node* node) -> void {
        auto* const field = dynamic_cast<UIStageText*>(node);
        if (field && field->_stageText->editable() && (field->editing() || Stage::reaches(*field)))
            fields.push_back(field);
        else if (auto* const container = dynamic_cast<Container*>(node))
            for (Node* child : container->children()) self(self, child);
    };
    for (Stage* stage : {Stage::game(), Stage::native()}) collect(collect, stage);
    if (backwards) std::ranges::reverse(fields);

    const auto current = std::ranges::find_if(fields, &UIStageText::editing);
    if (current != fields.end()) {
        std::rotate(fields.begin(), current, fields.end());
        fields.erase(fields.begin());
    }
    // Without another field, what is typed next isn't meant for this one. Otherwise the focus goes straight on: letting
    // go of it in between would lose the letters that already wait behind the key.
    if (fields.empty()) return keyboard::focus(nullptr);
    const Ref<UIStageText> field = fields.front();
    field->assignFocus();
    field->selectRange(0, field->text().size());
}

void UIStageText::visible(bool value)
{
    if (!value) _stageText->dropFocus();
    UIBaseComponent::visible(value);
}

void UIStageText::putBack()
{
    addChild(_stageText);
    _stageText->touchable(false); // the quad below decides what is a tap
    invalid();
}

void UIStageText::finishEditing()
{
    putBack();
    responder.focusOut.dispatch();
}

void UIStageText::handleChange()
{
    const std::string text = _stageText->text();
    if (multiline() && _IsfocusOutOnReturnKey && text.ends_with('\n')) {
        _stageText->text(text.substr(0, text.size() - 1));
        _stageText->dropFocus();
    }
    responder.change.dispatch();
}

void UIStageText::handleKeyboard()
{
    const Rect& covered = keyboard::covered();
    if (!covered.empty() && editing()) {
        _keyboardShown = true;
        const Rect area = bounds(nullptr);
        const double hidden =
            covered.y > 0 ? std::max(0.0, area.bottom() - covered.y) : 0; // 0: the device doesn't know
        const double offset = std::min(hidden, area.y);                   // the field's top stays on the screen
        _offsetChanged.dispatch({int(offset), true});
    }
    else if (covered.empty() && std::exchange(_keyboardShown, false)) {
        _offsetChanged.dispatch({0, false});
        _stageText->dropFocus();
    }
}

void UIStageText::update()
{
    UIBaseComponent::update();
    _touchQuad->width(_width);
    _touchQuad->height(_height);
    _stageText->width(_width - _paddingLeft - _paddingRight);
    _stageText->height(_height - _paddingTop - _paddingBottom);
    if (editing()) return;
    _stageText->moveTo(_paddingLeft, _paddingTop);
    _stageText->scale(1);
}

void UIStageText::draw(Renderer& renderer)
{
    UIBaseComponent::draw(renderer);
    if (!editing()) return;
    const Matrix& toStage = renderer.toStage(); // the field follows its place among the views
    const Point corner = toStage * Point{double(_paddingLeft), double(_paddingTop)};
    _stageText->moveTo(roundHalfUp(corner.x), roundHalfUp(corner.y));
    _stageText->scaleX(toStage.a);
    _stageText->scaleY(toStage.d);
}
