#pragma once

#include "menu/popups/PopupGoodsView.h"

class PopupBuyBottleView final : public PopupGoodsView {
public:
    UIView* initWithFrame(CGRect frame) override;

    void addLifeBottleText();
    void addEnergyBottleText();
};
