#pragma once

#include "kit/UIStageText.h"
#include "model/RoomData.h"
#include "presentation/PopupBaseViewController.h"
#include "presentation/PopupQuestionView.h"

/// A popup with a field for a room's password.
class RoomPasswordView : public PopupQuestionView {
public:
    std::string password() const { return _field->text(); }

protected:
    void addPasswordField(double x, double y, double width);

    Ref<Quad> _backing;
    Ref<UIStageText> _field;
};

/// Asks whether a new room has a password.
class PopupCreateRoomView final : public RoomPasswordView {
public:
    UIView* initWithFrame(CGRect frame) override;

    void setRoomLock(bool isRoomLock);

private:
    Ref<Container> _switch;
};

/// Lets the player open a room. The function gets it when they have confirmed.
class PopupCreateRoomViewController final : public PopupBaseViewController {
public:
    explicit PopupCreateRoomViewController(Callback<const RoomData&> onComplete) : _created(std::move(onComplete)) {}

protected:
    void loadView() override;

private:
    Callback<const RoomData&> _created;
};

class EnterPassworldView final : public RoomPasswordView {
public:
    UIView* initWithFrame(CGRect frame) override;
};

/// Asks for a room's password. The function gets the room once the server has accepted it.
class EnterPassworldViewController final : public PopupBaseViewController {
public:
    EnterPassworldViewController(int roomid, Callback<const RoomData&> onComplete) :
        _roomid(roomid), _entered(std::move(onComplete))
    {
    }

protected:
    void loadView() override;

private:
    void check(const std::string& password);

    const int _roomid;
    Callback<const RoomData&> _entered;
};
