#include "menu/popups/PopupInviteFriendView.h"

#include "base/Text.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/StyledLabel.h"

UIView* PopupInviteFriendView::initWithFrame(CGRect frame)
{
    PopupQuestionView::initWithFrame(frame);
    addBg(200, frame.width, make<Image>(Bigasset::icon_friend), BG9Slide::WITH_JEWEL_DOWN);
    addButtons(WordDataManager::WordCode.invitefriend, WordDataManager::WordCode.cancel, 550);
    return this;
}

void PopupInviteFriendView::addCompanion(const FriendData& player)
{
    Texture* const picture = player.card ? Cardasset::getTextureByID(player.card->cardDataID()) : nullptr;
    cardImage = addChild(make<Image>(picture ? picture : Bigasset::battledeck_leaderbg.get()));
    cardImage->moveTo(68, 365);
    const auto line = [this](const std::string& text, double y) {
        const auto label = make<StyledLabel>(text, 1, StyledLabel::STYLE_KOZUKA_BROWN, 0, 0, 380, darkBrown, true);
        addChild(label)->moveTo(190, y);
    };
    line(player.name, 380);
    line(str("Lv ", player.level), 425);
}

void PopupInviteFriendView::addQuestion(const std::string& text)
{
    const auto question =
        addChild(make<TextField>(500, 50, text, WordDataManager::CorrectFont("Kozuka"), 24, darkBrown));
    question->moveTo(frame().width / 2 - 250, 503 - 25);
}
