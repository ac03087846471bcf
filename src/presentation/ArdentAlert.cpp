#include "presentation/ArdentAlert.h"

#include "display/Image.h"
#include "kit/Button.h"
#include "kit/UIViewHelper.h"
#include "model/WordDataManager.h"

namespace {
std::shared_ptr<FillStyle> boxStyle()
{
    const auto style = PlexorFramework::theme->fill_white_popup->clone();
    style->color(0xEAE0C4);
    return style;
}

std::shared_ptr<ButtonStyle> buttonStyle(const ButtonStyle& original, int top, int middle, int bottom)
{
    const auto style = original.clone();
    style->fill->colorTop = top;
    style->fill->colorMiddle = middle;
    style->fill->colorBottom = bottom;
    style->font->color = 0xFFFFFF;
    style->font->fontSize = 22;
    style->font->embeded = true;
    style->font->embedFont = WordDataManager::CorrectFont("KozukaBold");
    return style;
}

std::shared_ptr<ButtonStyle> okStyle(const ButtonStyle& original)
{
    return buttonStyle(original, 0xF7C774, 0x750B00, 0xF89538);
}

std::shared_ptr<ButtonStyle> cancelStyle(const ButtonStyle& original, std::string text)
{
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
    if (text != "cancel" && text != "ยกเลิก") return okStyle(original);
    return buttonStyle(original, 0xF9FB95, 0x965800, 0xF9FE54);
}
}

ArdentAlert::ArdentAlert(const AlertOptions& options) :
    Popup(nullptr, boxStyle(), false, PlexorFramework::theme->fill_dim_black,
          PlexorFramework::theme->isRatina() ? 40 : 20)
{
    const Theme& theme = *PlexorFramework::theme;
    const int boxwidth = theme.isRatina() ? 500 : 250, padding = theme.isRatina() ? 40 : 20, messageHeight = 80;
    const auto content = make<Container>();
    content->addChild(make<Quad>(boxwidth, 100))->alpha(0);

    const auto font = options.fontStyle->clone();
    font->color = 0x6F582B;
    font->fontSize = 22;
    const auto message = content->addChild(make<Label>(options.htmlMessage, font));
    message->resizeMode(Label::RESIZE_NONE);
    message->registerationPoint("center");
    message->baseLine(Label::BASELINE_MIDDLE);
    message->align = "center";
    message->line(3);
    message->autoShrinkMinimumFontSize(14);
    message->width(boxwidth);
    message->height(messageHeight + padding / 2); // a little of the room around it, for Thai's high lines
    message->moveTo(boxwidth / 2, padding / 4);

    const auto row = content->addChild(make<Container>());
    double width = 0;
    const auto addButton = [&](std::shared_ptr<ButtonStyle> style, const std::string& text, double atLeast,
                               std::function<void()> callback) {
        const auto button = row->addChild(make<Button>(std::move(style), text));
        if (button->width() < atLeast) button->width(atLeast);
        button->x(width);
        button->clicked().add(this, [this, callback] { answer(callback); });
        width += button->width();
        if (!options.isConfirmation) UIViewHelper::tapOnEnter(button); // a question wants a look
        return button->width();
    };
    double okWidth = 120;
    if (options.isConfirmation) {
        const auto& style = options.styleButtonCancel ? options.styleButtonCancel : theme.button_default;
        const auto& text = options.cancelButtonMessage;
        okWidth = addButton(cancelStyle(*style, text), text, okWidth, options.cancelCallBack);
        width += padding / 2;
    }
    const auto& style = options.styleButtonOk ? options.styleButtonOk : theme.button_primary;
    addButton(okStyle(*style), options.confirmButtonMessage, okWidth, options.comfirmCallBack);
    row->moveTo((boxwidth - width) / 2, padding + messageHeight + padding / 2);
    this->content(content);
}

void ArdentAlert::initStage()
{
    _hold.emplace("alert", InputHold::game);
    Popup::initStage();
}

void ArdentAlert::removeFromStage()
{
    _hold.reset();
    Popup::removeFromStage();
}

void ArdentAlert::answer(const std::function<void()>& callback)
{
    if (callback) callback();
    destroy();
}
