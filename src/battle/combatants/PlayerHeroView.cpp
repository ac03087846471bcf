#include "battle/combatants/PlayerHeroView.h"

#include "battle/GameTimePossitionEnum.h"
#include "presentation/Bigasset.h"

using namespace GameTimePossitionEnum;

PlayerHeroView::PlayerHeroView(Side side) :
    statusBarView(make<StatusBarView>(side == Side::player ? 392 : 19)), _side(side)
{
    const auto row = addChild(make<Image>(Bigasset::bg_status_bar));
    row->y(side == Side::player ? INITAL_CARD_Y : 29);
    row->touchable(false);
    _texts->touchable(false);
    _profile->touchable(false);
    for (const auto& layer : {_profile, _cards, _hud, _texts}) addChild(layer);
    _hud->addChild(statusBarView->Root_HUD);
    _texts->addChild(statusBarView->Root_Text);
    addChild(statusBarView->particleRCR);
}

Ref<PlayerCard> PlayerHeroView::addCards(Ref<Image> picture, int slot, const std::string& element)
{
    const auto card = make<PlayerCard>(slot == 0 || slot == 5);
    card->initWithImage(std::move(picture), element);
    card->x(MARGIN_LEFT_RIGHT_CARD + slot * SLOT_CARD_WIDTH + (SLOT_CARD_WIDTH - CARD_WIDTH) / 2);
    card->y(_side == Side::player ? INITAL_CARD_Y : INITAL_OPPONENT_CARD_Y);
    _cards->addChild(card->Root_Card);
    _hud->addChildAt(card->Root_HUD, 0);
    _texts->addChild(card->Root_Text);
    return card;
}

void PlayerHeroView::addProfileInfo(const std::string& name)
{
    constexpr double inset = MARGIN_LEFT_RIGHT_CARD + (SLOT_CARD_WIDTH - CARD_WIDTH) / 2, length = 240;
    const bool isPlayer = _side == Side::player;
    const auto bar = _profile->addChild(make<Image>(Bigasset::bar_red_mid));
    const double left = isPlayer ? inset : 640 - inset - length, y = isPlayer ? 253 : 199;
    bar->width(length);
    bar->moveTo(left, y);
    const auto text = _texts->addChild(make<TextField>(170, bar->height(), name, "KozukaBold", 18, 0xFFFFFF));
    text->autoScale(true);
    text->moveTo(isPlayer ? left + 10 : left + 60, y - 2);

    const auto frame = make<Image>(Bigasset::frame_profile);
    frame->moveTo(isPlayer ? left + length - frame->width() : left, y + (39 - frame->height()) / 2);
    const auto portrait = _profile->addChild(make<Container>());
    portrait->moveTo(frame->x() + 4, frame->y() + 4);
    _profile->addChild(frame);
    _portrait = make<ImageLoader>("icon/icon48x48.png", this, [portrait](Bitmap& picture) {
        portrait->addChild(make<Image>(Texture::fromBitmap(picture)));
    });
}

void PlayerHeroView::destroy()
{
    if (_portrait) _portrait->destroy();
    Container::destroy();
}
