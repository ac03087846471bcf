#include "display/TextField.h"
#include "gallery/menu/GameScreen.h"
#include "menu/popups/DailyLoginPopupViewController.h"
#include "menu/popups/PopupBuyBottleViewController.h"
#include "menu/popups/PopupCardMaxViewController.h"
#include "menu/popups/PopupExpandBagSlotsViewController.h"
#include "menu/popups/PopupInviteFriendViewController.h"
#include "menu/popups/PopupOverLimitViewController.h"
#include "menu/popups/PopupPaymentViewController.h"
#include "menu/popups/PopupRestoreEnergyViewController.h"
#include "menu/popups/YesNoPopupWithImageViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"
#include "presentation/SelectLanguagePopupViewController.h"
#include "presentation/SettingOptionViewController.h"

namespace {
Ref<UIViewController> invitation()
{
    FriendData player{.name = "Mira of the Reeds", .id = "501", .level = 12};
    player.card = make<UserCard>();
    player.card->cardDataID(20);
    return make<PopupInviteFriendViewController>(WordDataManager::WordCode.youwanttosendinvite, Callback<>(),
                                                 Callback<>(), player);
}

/// A pack of gems, as the shop offers it.
Ref<UIViewController> pack()
{
    const auto picture = make<Container>(), text = make<Container>();
    const auto sheet =
        picture->addChild(make<BG9Slide>(250, make<Image>(Bigasset::icon_buy12gems), BG9Slide::WITH_JEWEL_DOWN));
    sheet->initWithQuad(230, 10);
    sheet->moveTo(40, 280);
    picture->addChild(make<Image>(Bigasset::buy_gem_10))->moveTo(100, 340);
    text->addChild(make<TextField>(300, 120, "12 Gems\n$ 4.99", "Kozuka", 28, 0x544627))->moveTo(260, 345);
    return make<YesNoPopupWithImageViewController>(picture, text, Callback<>());
}

void fill(Container& page)
{
    gallery::signIn();
    std::vector<std::pair<std::string, std::function<void()>>> list;
    const auto presenter = std::make_shared<SettingCalloutViewController*>();
    const auto add = [&](const char* title, std::function<Ref<UIViewController>()> create) {
        list.emplace_back(title, [presenter, create] { (*presenter)->slideUp(create()); });
    };
    const auto& words = WordDataManager::WordCode;
    add("Message", [&] { return make<PopupConfirmWithOKViewController>(words.yourenergyfull); });
    add("Question",
        [&] { return make<PopupOkAndCancelViewController>(540, 200, words.continueunfinishbattle, Callback<>()); });
    add("Invitation", invitation);
    add("Payment", [] { return make<PopupPaymentViewController>(Callback<>(), Callback<>()); });
    add("Gem pack", pack);
    add("Daily login", [] { return make<DailyLoginPopupViewController>(); });
    add("Life bottle", [] { return make<PopupBuyBottleViewController>("life", Callback<>()); });
    add("Energy bottle", [] { return make<PopupBuyBottleViewController>("energy", Callback<>()); });
    add("Bag slots", [] { return make<PopupExpandBagSlotsViewController>(); });
    add("Restore energy", [] { return make<PopupRestoreEnergyViewController>(); });
    add("Troop over cost",
        [&] { return make<PopupOverLimitViewController>(words.yourtroopovercost, words.gototrooppage); });
    add("Bag full",
        [&] { return make<PopupCardMaxViewController>(words.yourbagarefull, words.usegemtoexpandslotorgoinventory); });
    add("Language", [] { return make<SelectLanguagePopupViewController>(); });
    add("Settings", [] { return make<SettingOptionViewController>(true); });
    add("Settings in battle", [] { return make<SettingOptionViewController>(false); });
    gallery::buttons(page, std::move(list));
    *presenter = gallery::gameScreen(page);
}

const GalleryPage popups("Popups", fill);
}
