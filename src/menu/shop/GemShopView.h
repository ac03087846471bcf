#pragma once

#include "kit/UIView.h"
#include "model/Goods.h"
#include "presentation/TouchComposerWithSound.h"

/// A sheet with the six packs of gems.
class GemShopView final : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Adds the button of the next pack.
    Ref<TouchComposerWithSound> addButtonWithIcon(const std::string& name);

    Ref<TouchComposerWithSound> cancleTouch;

    /// The two parts of the question before a purchase: a sheet with pictures, and the texts on it.
    static Ref<Node> addSprite(Texture* textureHead, Texture* textureImg, Texture* textureInBar);
    static Ref<Node> addText(const std::string& barStr, const std::string& headStr, const std::string& bodyStr);

private:
    int _packCount = 0;
};
