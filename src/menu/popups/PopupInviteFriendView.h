#pragma once

#include "model/FriendData.h"
#include "presentation/PopupQuestionView.h"

/// Another player's card, name and level above a question.
class PopupInviteFriendView final : public PopupQuestionView {
public:
    UIView* initWithFrame(CGRect frame) override;

    void addCompanion(const FriendData& player);
    void addQuestion(const std::string& text);

    Ref<Image> cardImage;
};
