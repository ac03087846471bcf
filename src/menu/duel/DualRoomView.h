#pragma once

#include "display/TextField.h"
#include "kit/UIView.h"
#include "model/RoomData.h"
#include "presentation/ImageLoader.h"

/// Where two duellists stand face to face until the battle begins.
class DualRoomView final : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;
    void destroy() override;

    /// The owner stands on the left.
    void addDuelPlayerInfo(const DuelPlayerData& user, bool isOwner);
    void setCountdown(int value);

private:
    Ref<TextField> waitingText;
    std::vector<Ref<ImageLoader>> _portraits;
};
