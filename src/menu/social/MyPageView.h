#pragma once

#include "base/Xml.h"
#include "kit/UIScrollView.h"
#include "kit/UIViewController.h"
#include "model/UserData.h"
#include "presentation/ImageLoaders.h"

/// The player: who they are above, and below, to be scrolled, their troop and what they have done.
class MyPageView final : public UIScrollView {
public:
    explicit MyPageView(UIViewController& page) : _page(page) {}

    UIScrollView* initWithFrame(CGRect frame) override;

    /// Adds the sections of the server's reply.
    void setPlayerStat(const XmlNode& data);

    void destroy() override;

private:
    void addHeader();
    void addCostLabel(int currentCost);
    void addTroop();
    void addCard(Container& place, UserCard& card);
    void addGuild();
    double addSection(Container& panel, const XmlNode& section, double y);

    UIViewController& _page;
    const Ref<ImageLoaders> imageLoader = make<ImageLoaders>();
};
