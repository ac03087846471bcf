#include "menu/duel/DualRoomView.h"

#include "base/Text.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr int panelY = 300, panelHeight = 230;
constexpr std::uint32_t brown = 0x544627;
}

UIView* DualRoomView::initWithFrame(CGRect frame)
{
    const auto status = addChild(make<Quad>(560, 90, 0x000000));
    status->alpha(0.5);
    status->moveTo(40, panelY + panelHeight);
    const auto panel =
        addChild(make<BG9Slide>(panelHeight, make<Image>(Bigasset::icon_friend), BG9Slide::WITH_JEWEL_DOWN));
    panel->initWithQuad(panelHeight - 10, 5);
    panel->moveTo(40, panelY);
    addChild(make<Image>(Bigasset::bottombar_up))->moveTo(40, status->y() + status->height() - 10);
    const auto versus = addChild(make<Image>(Bigasset::tag_vs));
    versus->moveTo((frame.width - versus->width()) / 2, panelY + (panelHeight - versus->height()) / 2);

    waitingText = addChild(make<TextField>(520, 70, WordDataManager::WordCode.waitforopponent,
                                           WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    waitingText->moveTo(60, status->y() + 8);
    return UIView::initWithFrame(frame);
}

void DualRoomView::setCountdown(int value)
{
    waitingText->text(str(WordDataManager::WordCode.startduelin, ' ', value));
}

void DualRoomView::addDuelPlayerInfo(const DuelPlayerData& user, bool isOwner)
{
    constexpr double width = 200;
    const auto side = addChild(make<Container>());
    side->moveTo(isOwner ? 62 : 640 - 62 - width, panelY + 36);
    const double outer = isOwner ? 0 : width - 100, inner = isOwner ? 110 : 0;
    Texture* const leader = Cardasset::getTextureByID(user.cardLeaderID);
    side->addChild(make<Image>(leader ? leader : Bigasset::icon_normol_bg.get()))->x(outer);

    const HAlign align = isOwner ? HAlign::left : HAlign::right;
    const auto write = [&](const std::string& text, const std::string& font, double size, double y) {
        const auto field = side->addChild(make<TextField>(width, 32, text, font, size, brown));
        field->hAlign(align);
        field->autoScale(true);
        field->y(y);
    };
    write(user.name, "KozukaBold", 22, 106);
    write(str("Lv. ", user.level), "FuturaX", 24, 136);

    const auto frame = side->addChild(make<Image>(Bigasset::frame_profile));
    frame->moveTo(inner + (isOwner ? 0 : 30), 0);
    const auto portrait = side->addChild(make<Container>());
    portrait->moveTo(frame->x() + 4, 4);
    _portraits.push_back(make<ImageLoader>("icon/icon48x48.png", this, [portrait](Bitmap& picture) {
        portrait->addChild(make<Image>(Texture::fromBitmap(picture)));
    }));
    if (const auto element = ArdentideUtil::getMiniIconElementByElement(user.elememt)) {
        side->addChild(element)->moveTo(frame->x(), 64);
        const auto count = side->addChild(make<TextField>(40, 32, str(user.fragment), "FuturaX", 24, brown));
        count->hAlign(HAlign::left);
        count->moveTo(frame->x() + 36, 64);
    }
    const auto ready = side->addChild(make<Image>(Bigasset::tag_ready));
    ready->rotation(-0.4);
    ready->moveTo(outer - 8, 44);
    side->touchable(false);
}

void DualRoomView::destroy()
{
    for (const auto& portrait : _portraits) portrait->destroy();
    UIView::destroy();
}
