#include "menu/duel/DuelRoomPopups.h"

#include "api/CheckPasswordAPI.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/StyledLabel.h"

void RoomPasswordView::addPasswordField(double x, double y, double width)
{
    _backing = addChild(make<Quad>(width, 50, 0x000000));
    _backing->alpha(0.5);
    _backing->moveTo(x, y);
    _field = addChild(make<UIStageText>());
    _field->name("password");
    _field->moveTo(x, y);
    _field->width(width);
    _field->height(50);
    _field->paddingTop(6);
    _field->fontFamily("Kozuka Gothic Pr6N M");
    _field->fontSize(28);
    _field->fontColor(0xFFFFFF);
    _field->textAlign("center");
    _field->maxChars(12);
}

UIView* PopupCreateRoomView::initWithFrame(CGRect frame)
{
    RoomPasswordView::initWithFrame(frame);
    constexpr double top = 310;
    addBg(270, frame.width, make<Image>(Bigasset::icon_friend), BG9Slide::WITH_JEWEL_DOWN, false, top)
        ->initWithQuad(260, 5);
    const auto write = [&](const std::string& text, double size, double y) {
        const auto label = addChild(make<StyledLabel>(text, size, StyledLabel::STYLE_TRAJANPRO_BROWN, 0, 0, 480));
        label->setAlignToCenter();
        label->moveTo(frame.width / 2, y);
    };
    write("Create Room", 1.2, top + 30);
    write("Name : " + UserData::getInstance()->name(), 1, top + 88);
    write("Password", 0.9, top + 134);
    addPasswordField(240, top + 186, 250);

    _switch = addChild(make<Container>());
    _switch->name("lock");
    _switch->moveTo(170, top + 186);
    make<TouchComposerWithSound>(_switch)->clickNext(this, [this] { setRoomLock(!_backing->visible()); });
    setRoomLock(false);
    addButtons(WordDataManager::WordCode.ok, WordDataManager::WordCode.cancel, 600);
    _field->enterTaps(okTouch->touchObject());
    return this;
}

void PopupCreateRoomView::setRoomLock(bool isRoomLock)
{
    _switch->removeChildren();
    _switch->addChild(make<Image>(isRoomLock ? Bigasset::icon_lock : Bigasset::icon_unlock));
    _backing->visible(isRoomLock);
    _field->visible(isRoomLock);
    if (!isRoomLock) _field->text("");
}

void PopupCreateRoomViewController::loadView()
{
    auto* const popup = fillScreen<PopupCreateRoomView>();
    popup->okTouch->clickNext(this, [this, popup] {
        _created(RoomData(RoomData::PLAYER_AS_OWNER, RoomData::FRIEND_BATTLE, popup->password()));
        close();
    });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

UIView* EnterPassworldView::initWithFrame(CGRect frame)
{
    RoomPasswordView::initWithFrame(frame);
    const auto& words = WordDataManager::WordCode;
    addBg(200, frame.width, nullptr, BG9Slide::WITH_JEWEL_DOWN, true, 310);
    const auto title =
        addChild(make<TextField>(500, 44, words.enterpassword, WordDataManager::CorrectFont("Kozuka"), 28, darkBrown));
    title->moveTo((frame.width - 500) / 2, 340);
    addPasswordField((frame.width - 300) / 2, 398, 300);
    addButtons(words.ok, words.cancel);
    _field->enterTaps(okTouch->touchObject());
    return this;
}

void EnterPassworldViewController::loadView()
{
    auto* const popup = fillScreen<EnterPassworldView>();
    popup->okTouch->clickNext(this, [this, popup] { check(popup->password()); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

void EnterPassworldViewController::check(const std::string& password)
{
    const auto request = make<CheckPasswordAPI>(password, _roomid);
    request->onComplete(this, [this, password] {
        RoomData room(RoomData::PLAYER_AS_JOINER, RoomData::FRIEND_BATTLE, password);
        room.roomID = _roomid;
        close();
        _entered(room);
    });
    request->onError(this, [this](const APIErrorEvent&) {
        calloutViewController()->slideUp(
            make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.wrongpassword));
    });
    request->load();
}
