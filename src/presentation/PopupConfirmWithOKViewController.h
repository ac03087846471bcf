#pragma once

#include "presentation/PopupBaseViewController.h"

/// Tells the player something, in words or with a picture. The function is called with the tap on OK, while the popup
/// slides off.
class PopupConfirmWithOKViewController final : public PopupBaseViewController {
public:
    explicit PopupConfirmWithOKViewController(std::string text, Ref<Node> sprite = {}, Callback<> onComplete = {}) :
        _text(std::move(text)), _sprite(std::move(sprite)), _onComplete(std::move(onComplete))
    {
    }

protected:
    void loadView() override;

private:
    std::string _text;
    Ref<Node> _sprite;
    Callback<> _onComplete;
};
