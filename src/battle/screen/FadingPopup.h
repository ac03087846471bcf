#pragma once

#include "base/Callback.h"
#include "kit/UIView.h"

/// How the battle's own popups come and go.
namespace FadingPopup {

/// Darkens what lies below, and lets the popup appear.
void fadeIn(UIView& popup);

/// A tap on the button calls the function and lets the popup fade away. It shields what lies below until it is gone.
void closeWith(UIView& popup, Node& button, Callback<> function = {});
}
