#pragma once

#include "presentation/PopupBaseViewController.h"

/// Asks the player something. The answer is told once the popup has gone.
class PopupOkAndCancelViewController final : public PopupBaseViewController {
public:
    PopupOkAndCancelViewController(double width, double height, std::string text, Callback<> callbackOkFunction,
                                   Callback<> callbackCancelFunction = {}) :
        _width(width),
        _height(height), _text(std::move(text)), _ok(std::move(callbackOkFunction)),
        _cancel(std::move(callbackCancelFunction))
    {
    }

protected:
    void loadView() override;

private:
    double _width, _height;
    std::string _text;
    Callback<> _ok, _cancel;
};
