#include "menu/social/FriendListView.h"

#include "base/Text.h"
#include "menu/cards/LongPress.h"
#include "menu/quests/SelectCompanionItemView.h"
#include "presentation/CountBadge.h"
#include "presentation/SingleCardIconHold.h"

Ref<TouchComposerWithSound> FriendListView::addCompanion(const FriendData& player, bool isFriend,
                                                         UIViewController& page)
{
    const auto row = make<SelectCompanionItemView>(FightingPartnerData{player.card, player.id, player.element,
                                                                       player.level, player.name, player.fragment,
                                                                       isFriend, player.worldrank, player.fbuid});
    _row = row;
    addRow(row, 20);

    // Unseen above the card's picture: the row must not hear of these touches.
    const auto card = addContent(make<Quad>(row->card->width(), row->card->height()));
    card->alpha(0);
    card->moveTo(row->x() + row->card->x(), row->y());
    const auto detail = make<SingleCardIconHold>(player.card, nullptr, this, &page);
    const auto touch = make<TouchComposerWithSound>(card);
    make<LongPress>(touch, 300ms)->held(this, [detail] {
        detail->callCardDetailFunction();
    });
    return make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound();
}

void FriendListView::addChatNotice(const FriendData& player, int value)
{
    const auto notice = addContent(make<CountBadge>(value));
    notice->name(str(player.name, ' ', value));
    notice->moveTo(120, _row->y() - 10);
    tween(notice, 0.5s).delay(0.2s + 0.03s * (_index - 1)).from(prop::x, 640).ease(ease::quintOut);
    _notices[player.id] = notice;
}

void FriendListView::removeChatNotice(const std::string& friendID)
{
    if (const auto notice = _notices.extract(friendID)) notice.mapped()->destroy();
}
