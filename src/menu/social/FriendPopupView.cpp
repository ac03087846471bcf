#include "menu/social/FriendPopupView.h"

#include "base/Text.h"
#include "menu/cards/StatBars.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"
#include "presentation/MenuItemView.h"
#include "presentation/StyledLabel.h"

namespace {
Ref<ButtonLabel> button(Texture* picture, const std::string& text)
{
    return make<ButtonLabel>(make<Image>(picture), text, WordDataManager::CorrectFont("Kozuka"), 24);
}

Ref<TouchComposerWithSound> asButton(Node* node)
{
    return make<TouchComposerWithSound>(node)->initAsAlphaButtonWithSound();
}
}

Ref<Image> FriendPopupView::addPlayer(const FriendData& player, const std::string& name, const std::string& level,
                                      double y)
{
    Texture* const picture = player.card ? Cardasset::getTextureByID(player.card->cardDataID()) : nullptr;
    const auto card = addChild(make<Image>(picture ? picture : Bigasset::icon_normol_bg.get()));
    card->moveTo(68, y);
    const auto line = [this](const std::string& text, double y) {
        const auto label = make<StyledLabel>(text, 1, StyledLabel::STYLE_KOZUKA_BROWN, 0, 0, 380, darkBrown, true);
        addChild(label)->moveTo(190, y);
    };
    line(name, y + 12);
    line(level, y + 55);
    return card;
}

Ref<TouchComposerWithSound> FriendPopupView::addLeft(Texture* picture, const std::string& text, double y)
{
    const auto left = addChild(button(picture, text));
    left->moveTo(20, y);
    return asButton(left);
}

Ref<TouchComposerWithSound> FriendPopupView::addMiddle(const std::string& text, double y)
{
    const auto middle = addChild(button(Bigasset::btn_red, text));
    middle->moveTo((frame().width - middle->width()) / 2, y);
    return asButton(middle);
}

Ref<TouchComposerWithSound> FriendPopupView::addCancel(double y)
{
    const auto cancel = addChild(yellowButton(WordDataManager::WordCode.cancel));
    cancel->moveTo(frame().width - cancel->width() - 20, y);
    return asButton(cancel);
}

void SelectedFriendView::addFriendInfo(const FriendData& player)
{
    const auto& words = WordDataManager::WordCode;
    addBg(180, frame().width, make<Image>(Bigasset::icon_gallery), BG9Slide::WITH_JEWEL_DOWN, true, 250);
    addPlayer(player, "Name :  " + player.name, str("Level : ", player.level), 276);
    if (player.card)
        addChild(make<StatBars>(player.card->HP(), player.card->ATK(), player.card->RCR()))->moveTo(40, 404);
    addChild(make<Image>(Bigasset::bottombar_up))->moveTo(40, 438);

    const auto detail = addChild(make<MenuItemView>());
    detail->initAsTextLabelMenuItem(words.carddetail, Bigasset::icon_detail, MenuItemView::BG_LIST_TYPE_B);
    detail->y(466);
    profileTouch = asButton(detail);
    chatTouch = addLeft(Bigasset::btn_red, words.chat, 570);
    removeFriendTouch = addMiddle(words.deletefriend, 570);
    cancelTouch = addCancel(570);
}

void SelectFriendRequestView::addFriendInfo(const FriendData& player)
{
    const auto& words = WordDataManager::WordCode;
    addBg(200, frame().width, make<Image>(Bigasset::icon_friend), BG9Slide::WITH_JEWEL_DOWN);
    const auto card = addPlayer(player, player.name, str("Lv. ", player.level), 365);
    imageTouch = make<TouchComposer>(card);
    add1LineText(words.thisplayerwanttobefriend, frame().width, 470);
    acceptTouch = addLeft(Bigasset::btn_red_withborder, words.accept, 550);
    ignoreTouch = addMiddle(words.ignore, 550);
    cancelTouch = addCancel(550);
}
