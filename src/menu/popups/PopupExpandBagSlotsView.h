#pragma once

#include "menu/popups/PopupGoodsView.h"

class PopupExpandBagSlotsView final : public PopupGoodsView {
public:
    UIView* initWithFrame(CGRect frame) override;
};
