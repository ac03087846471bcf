#include "presentation/ArdentideUtil.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "base/Trace.h"
#include "display/Device.h"
#include "display/FontBook.h"
#include "display/PictureLoad.h"
#include "kit/MainScreen.h"
#include "kit/Markup.h"
#include "kit/Theme.h"
#include "model/Elements.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentAlert.h"
#include "presentation/ArdentSpinner.h"
#include "presentation/Bigasset.h"

#include <algorithm>

namespace {
std::optional<InputHold> frozen;
Weak<ArdentSpinner> spinner;

/// Covers the whole screen. The popup is as large as the game in this window; small screens have halved its sizes.
void cover(Popup& popup)
{
    const Rect& screen = Stage::native()->size();
    const double scale = MainScreen::scaleIn(screen) * (PlexorFramework::theme->isRatina() ? 1 : 2);
    popup.width(screen.width / scale);
    popup.height(screen.height / scale);
    popup.scale(scale);
}

void show(Ref<Popup> popup)
{
    cover(*popup);
    Stage::native()->resized().add(popup, [popup = popup.get()] { cover(*popup); });
    Stage::native()->addChild(popup);
}

AlertOptions alertOptions(const std::string& message, Callback<> confirmed, const std::string& button)
{
    AlertOptions options(markup::fromPlain(message));
    options.fontStyle = options.fontStyle->clone();
    options.fontStyle->embeded = true;
    options.fontStyle->embedFont = WordDataManager::CorrectFont("Kozuka");
    options.comfirmCallBack = confirmed;
    options.confirmButtonMessage = button;
    return options;
}

void addBitmapFont(const std::string& name)
{
    try {
        const std::string file = str("fonts/", name);
        fontBook::add(Texture::fromBitmap(readPicture(file + ".png")), readFile(settings::asset(file + ".fnt")));
    }
    catch (const std::exception& error) {
        trace("Texts do without the typeface ", name, ": ", error.what());
    }
}

/// One of five pictures, in the order of the elements below.
Ref<Image> pictureByElement(std::string_view element, std::array<Texture*, 5> pictures)
{
    constexpr std::array order{Elements::FIRE, Elements::WATER, Elements::FOREST, Elements::LIGHT, Elements::DARK};
    const auto found = std::ranges::find(order, element);
    return found == order.end() ? nullptr : make<Image>(pictures[found - order.begin()]);
}
}

namespace ArdentideUtil {

void alert(const std::string& message, Callback<> comfirmCallBack, const std::string& confirmButtonMessage)
{
    show(make<ArdentAlert>(alertOptions(message, std::move(comfirmCallBack), confirmButtonMessage)));
}

void confirm(const std::string& message, Callback<> comfirmCallBack, Callback<> cancelCallBack,
             const std::string& confirmButtonMessage, const std::string& cancelButtonMessage)
{
    AlertOptions options = alertOptions(message, std::move(comfirmCallBack), confirmButtonMessage);
    options.isConfirmation = true;
    options.cancelCallBack = std::move(cancelCallBack);
    options.cancelButtonMessage = cancelButtonMessage;
    show(make<ArdentAlert>(options));
}

bool isAlertPopup()
{
    return std::ranges::any_of(Stage::native()->children(),
                               [](Node* node) { return dynamic_cast<ArdentAlert*>(node) != nullptr; });
}

void openAddress(const std::string& address)
{
    if (!Device::instance().openAddress(address)) alert(WordDataManager::word("browser-missing"));
}

void showSpinner(const std::string& message)
{
    hideSpinner();
    const auto shown = make<ArdentSpinner>(message, 0.2);
    spinner = shown.get();
    show(shown);
}

void hideSpinner()
{
    if (spinner) spinner->destroy();
}

void freeze()
{
    frozen.emplace("freeze", InputHold::everything);
}

void unFreeze()
{
    frozen.reset();
}

void InitFonts()
{
    for (const char* name : {"Kozuka", "KozukaBold", "FuturaX", "Taeyhom", "Trajan", "Fallback"})
        fontBook::add(name, settings::asset(str("fonts/", name, ".ttf")));
    fontBook::add("Kozuka", settings::asset("fonts/KozukaBold.ttf"), true);
    for (const char* name : {"Kozuka Gothic Pr6N M", "Helvetica"}) // of native text fields, and of widgets
        fontBook::add(name, settings::asset("fonts/Kozuka.ttf"));
    fontBook::lenders({"Taeyhom", "Kozuka", "Fallback"});
}

void InitBitMapFont()
{
    addBitmapFont("Futura");
}

void CreateBattleFont()
{
    addBitmapFont("BattleFont");
}

void ClearBattleFont()
{
    fontBook::remove("BattleFont");
}

void CreateKozukaBrownFont()
{
    addBitmapFont("KozukaBrown");
}

void ClearKozukaBrownFont()
{
    fontBook::remove("KozukaBrown");
}

Ref<Image> getMiniFlagByElement(std::string_view element)
{
    return pictureByElement(element, {Bigasset::miniicon_flag_fire, Bigasset::miniicon_flag_water,
                                      Bigasset::miniicon_flag_forest, Bigasset::miniicon_flag_light,
                                      Bigasset::miniicon_flag_dark});
}

Ref<Image> getBgByElement(std::string_view element)
{
    return pictureByElement(
        element, {Bigasset::bg_fire, Bigasset::bg_water, Bigasset::bg_forest, Bigasset::bg_light, Bigasset::bg_dark});
}

Ref<Image> getMiniIconElementByElement(std::string_view element)
{
    return pictureByElement(element,
                            {Bigasset::minielement_fire, Bigasset::minielement_water, Bigasset::minielement_forest,
                             Bigasset::minielement_light, Bigasset::minielement_dark});
}

Ref<Image> getTroopIconByIndex(int troopSlot)
{
    const std::array<Texture*, 5> icons{Bigasset::icon_leader, Bigasset::icon_troop1, Bigasset::icon_troop2,
                                        Bigasset::icon_troop3, Bigasset::icon_troop4};
    return troopSlot >= 0 && troopSlot < int(icons.size()) ? make<Image>(icons[troopSlot]) : nullptr;
}

Texture* getGiftIconTextureByIconType(std::string_view iconType)
{
    if (iconType == "normal_card") return Bigasset::icon_card_bronze;
    if (iconType == "medium_card") return Bigasset::icon_card_silver;
    if (iconType == "rare_card") return Bigasset::icon_card_gold;
    if (iconType == "life_bottle") return Bigasset::icon_lifebottle;
    if (iconType == "energy") return Bigasset::icon_energybottle;
    return Bigasset::icon_gift_bag;
}
}
