#pragma once

#include "menu/pages/TitledPageViewController.h"
#include "menu/social/CPromotion.h"
#include "presentation/ImageLoader.h"

/// An entry of the news at length, with the cards that it is about.
class NewsInfoPageViewController final : public TitledPageViewController {
public:
    explicit NewsInfoPageViewController(CPromotion promotion) : _promotion(std::move(promotion)) {}
    void destroy() override;

protected:
    void loadView() override;
    std::string title() const override;
    void back() override;

private:
    void addCards(UIScrollView& page, double y);

    const CPromotion _promotion;
    Ref<ImageLoader> _picture;
};
