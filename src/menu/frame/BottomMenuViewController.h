#pragma once

#include "kit/UIViewController.h"
#include "menu/frame/BottomMenuView.h"

/// Leads to the menu's pages.
class BottomMenuViewController : public UIViewController {
public:
    /// The badge on the social button counts what waits for the player: as the server has just told, or as the game
    /// knows it.
    void updateNumberOnSocialByAPI(int chat, int gift, int friendRequest);
    void updateNumberOnSocialByData();

    void addParticleNotice() { menuView()->addParticleNotice(); }
    void removeParticleNotice() { menuView()->removeParticleNotice(); }

    /// Shows the menu in the player's present language.
    void loadTexture() { menuView()->loadTexture(); }

    void freeze() { menuView()->buttonsTouchable(false); }
    void unfreeze() { menuView()->buttonsTouchable(true); }

protected:
    void loadView() override;

private:
    BottomMenuView* menuView() { return static_cast<BottomMenuView*>(view()); }
};
