#pragma once

#include "base/Callback.h"
#include "display/Image.h"
#include "model/ArdentideText.h"

#include <string>

/// What nearly every screen of the game reaches for.
namespace ArdentideUtil {

// Messages and waiting. Each of these keeps touches out on its own account, and lifts only what it has put up.

/// Shows a message until the player taps its button. The text is shown as it is, whoever wrote it.
///
///     ArdentideUtil::alert(error.errorMessage, {this, [this] { retry(); }});
void alert(const std::string& message, Callback<> comfirmCallBack = {}, const std::string& confirmButtonMessage = "OK");

/// Asks the player something.
void confirm(const std::string& message, Callback<> comfirmCallBack = {}, Callback<> cancelCallBack = {},
             const std::string& confirmButtonMessage = "OK", const std::string& cancelButtonMessage = "Cancel");

/// True while an alert or a question is up.
bool isAlertPopup();

/// Shows a page in the device's own browser, or says that there is none.
void openAddress(const std::string& address);

/// Shows that the game is waiting. There is one spinner at a time.
void showSpinner(const std::string& message = "Loading");
void hideSpinner();

/// Takes no touches at all until unFreeze().
void freeze();
void unFreeze();

// Typefaces.

/// Makes the typefaces known that the game's texts ask for by name.
void InitFonts();

/// Typefaces made of pictures: "Futura" for the whole run, "BattleFont" during a battle, "KozukaBrown" while the world
/// map is open.
void InitBitMapFont();
void CreateBattleFont();
void ClearBattleFont();
void CreateKozukaBrownFont();
void ClearKozukaBrownFont();

// Pictures of the main atlas. Each call makes a new image; null for a word or a slot that has none.

Ref<Image> getMiniFlagByElement(std::string_view element);
Ref<Image> getBgByElement(std::string_view element);
Ref<Image> getMiniIconElementByElement(std::string_view element);
Ref<Image> getTroopIconByIndex(int troopSlot);

/// The picture for a kind of gift; a gift bag for any that has none of its own.
Texture* getGiftIconTextureByIconType(std::string_view iconType);
}
