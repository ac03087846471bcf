#pragma once

#include "presentation/PopupQuestionView.h"

/// Something that is sold for a gem: its picture with the price, its name and what it does.
class PopupGoodsView : public PopupQuestionView {
protected:
    struct Goods {
        Texture* icon; ///< on the upper edge
        Texture* picture;
        std::string name;
        std::string description;
        double descriptionY;
    };
    void addGoods(const Goods& goods);

    /// The buttons, for buying and for going back.
    void addBuyButtons();
};
