#pragma once

#include "display/Texture.h"

#include <string>

/// Textures that come with the kit. Each is made when it is first asked for.
namespace UIDefaultAssetManager {
Ref<Texture> blankTexture(); ///< nothing to see, 8 x 8

/// The halves of a disc, 10 x 5 each: the ends of a scroll bar.
Ref<Texture> topScrubber();
Ref<Texture> bottomScrubber();

/// Backgrounds that repeat: backgroundTextureLightblue, Darkblue, Lightgray, Darkgray and GoogleMap. And the bars of
/// pages that deal with a social network: fbNavigationbarBackground, which repeats too; fbNavigationbarTitleLogin,
/// Logout, Friend and Friends; fbNavigationbarButtonCancel, OK and Back, pressed with _down at the end;
/// fbNavigationbarButtonSelected and All; fbSearchBar_L, _C and _R. Null for any other name.
Ref<Texture> texture(const std::string& name);
}
