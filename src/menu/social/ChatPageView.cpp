#include "menu/social/ChatPageView.h"

#include "display/TextField.h"
#include "model/UserData.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"

namespace {
constexpr double rowHeight = 100, rowWidth = 540;
constexpr double fieldHeight = 60, listHeight = 460;
}

void ChatScrollPageView::show(const std::vector<ChatData>& lines)
{
    const auto known = std::ranges::find(lines, _latest, &ChatData::chatID);
    const double place = position();
    const bool readsOn = place < 0 && known != lines.end();
    clearChat();
    for (const ChatData& line : lines)
        addText(line.message, line.name, line.playerID == UserData::getInstance()->id(), line.timediff);
    _latest = lines.front().chatID;
    layoutIfNeeded();
    if (readsOn) position(place - rowHeight * static_cast<double>(known - lines.begin()));
}

void ChatScrollPageView::clearChat()
{
    while (numContents() > 0) removeContentAt(0, true);
    _index = 0;
}

void ChatScrollPageView::addText(const std::string& message, const std::string& name, bool isOwn,
                                 const std::string& timeDiff)
{
    const double x = (frame().width - rowWidth) / 2, y = _index++ * rowHeight;
    const auto text = addContent(make<TextField>(rowWidth, rowHeight, (isOwn ? "Me:  " : name + ":  ") + message,
                                                 "Kozuka", 24, isOwn ? 0xFFFFFF : 0xFF4444));
    text->hAlign(HAlign::left);
    text->moveTo(x, y);
    const auto time = addContent(make<TextField>(rowWidth, 20, timeDiff, "Kozuka", 12, 0xFFFFFF));
    time->hAlign(HAlign::right);
    time->moveTo(x, y);
}

UIView* ChatPageView::initWithFrame(CGRect frame)
{
    const auto send = make<ButtonLabel>(make<Image>(Bigasset::btn_red), "Send", "Kozuka", 24);
    const double width = frame.width - send->width() - 50;
    const auto box = addChild(make<Quad>(width, fieldHeight, 0x000000));
    box->moveTo(20, 20);

    chatField = addChild(make<UIStageText>());
    chatField->name("chat");
    chatField->moveTo(box->x(), box->y());
    chatField->width(width);
    chatField->height(fieldHeight);
    chatField->paddingLeft(10);
    chatField->paddingTop(10);
    chatField->fontFamily("Kozuka Gothic Pr6N M");
    chatField->fontSize(24);
    chatField->fontColor(0xFFFFFF);
    chatField->maxChars(40);
    chatField->stageText()->prompt("Say Something...", 0.6);

    addChild(send)->moveTo(frame.width - send->width() - 20, box->y() + (fieldHeight - send->height()) / 2);
    sendTouch = make<TouchComposer>(send)->initAsAlphaButton();
    chatField->stageText()->entered().add(this, [this, send = send.get()] { _writesOn = Stage::tap(*send); });

    addChild(lines)->initWithFrame({frame.width, listHeight});
    lines->clipsToBounds(true);
    lines->y(box->y() + fieldHeight + 10);
    return UIView::initWithFrame(frame);
}

void ChatPageView::resetStageTest()
{
    chatField->text("");
    chatField->stageText()->dropFocus();
    if (std::exchange(_writesOn, false)) chatField->assignFocus();
}
