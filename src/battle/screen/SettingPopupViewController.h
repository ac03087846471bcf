#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/PopupBaseViewController.h"
#include "presentation/TouchComposerWithSound.h"

/// The pause menu: sound, the way out, and back to the battle.
class SettingPopupViewController : public PopupBaseViewController {
protected:
    void loadView() override;

private:
    void describeStage(PopupBaseView& menu);
    Ref<TouchComposerWithSound> addButton(PopupBaseView& menu, const std::string& text, Texture* picture,
                                          const char* name);

    void setting();
    void leave();
    void stay();
    void abandon();
    void cancel();
    void quickEnd();

    /// Shows another popup above the menu, and takes it away.
    void cover(Ref<UIViewController> popup);
    void uncover();

    int _buttons = 0;
    Ref<Quad> _cover;
    Ref<UIViewController> _popup;
};
