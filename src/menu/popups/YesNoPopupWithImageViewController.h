#pragma once

#include "display/Node.h"
#include "presentation/PopupBaseViewController.h"

/// Shows a picture and a text that the caller has made, and asks for a yes. It is told once the popup has gone.
class YesNoPopupWithImageViewController final : public PopupBaseViewController {
public:
    YesNoPopupWithImageViewController(Ref<Node> imgSprite, Ref<Node> textSprite, Callback<> okFunction) :
        _picture(std::move(imgSprite)), _text(std::move(textSprite)), _ok(std::move(okFunction))
    {
    }

protected:
    void loadView() override;

private:
    Ref<Node> _picture, _text;
    Callback<> _ok;
};
