#pragma once

#include "kit/UICalloutViewController.h"
#include "kit/UIScreen.h"

/// A popup. Whoever wants it slides it up through the popup presenter; it slides itself off.
///
///     calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(words.notenounggold));
class PopupBaseViewController : public UIViewController {
protected:
    /// Makes the popup's view, as large as the screen.
    template <class View>
    View* fillScreen()
    {
        const auto popup = make<View>();
        popup->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
        popup->initWithFrame(UIScreen::applicationFrame());
        view(popup);
        return popup;
    }

    /// Slides the popup off, then calls the function. A popup that was added to a screen as a plain child is left to
    /// that screen, and the function is called at once.
    void close(Callback<> then = {})
    {
        auto* presenter = calloutViewController();
        if (presenter && presenter->isSheet(this))
            presenter->slideOff(this, std::move(then));
        else
            then();
    }
};
