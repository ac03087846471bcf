#include "menu/social/FriendListView.h"

#include "base/Text.h"
#include "presentation/CountBadge.h"

Ref<TouchComposerWithSound> FriendListView::addCompanion(const FriendData& player, bool isFriend,
                                                         UIViewController& page)
{
    const auto touch = CompanionList::addCompanion({player.card, player.id, player.element, player.level, player.name,
                                                    player.fragment, isFriend, player.worldrank, player.fbuid},
                                                   page);
    _rowY = touch->touchObject()->parent()->y();
    return touch;
}

void FriendListView::addChatNotice(const FriendData& player, int value)
{
    const auto notice = addContent(make<CountBadge>(value));
    notice->name(str(player.name, ' ', value));
    notice->moveTo(120, _rowY - 10);
    tween(notice, 0.5s).delay(0.2s + 0.03s * (_index - 1)).from(prop::x, 640).ease(ease::quintOut);
    _notices[player.id] = notice;
}

void FriendListView::removeChatNotice(const std::string& friendID)
{
    if (const auto notice = _notices.extract(friendID)) notice.mapped()->destroy();
}
