#pragma once

#include "display/Image.h"
#include "kit/UIViewController.h"

/// The layer above the pages: the title bars, and a stone plate that hangs behind them. The plate drops when a page
/// opens and is pulled up over the world map.
class NavigationBarViewController : public UIViewController {
public:
    /// Both call the function when the plate has arrived. A move takes over from one that is under way, whose function
    /// is then not called.
    void pullStoneBar(Callback<> onComplete); ///< 0.8 s
    void dropStoneBar(Callback<> onComplete); ///< 0.7 s; the plate shakes on after it

    /// The plate is down, or on its way down.
    bool isDroped() const { return _isDroped; }

protected:
    void loadView() override;

private:
    void shackStoneWhenPull();
    void shackStoneWhenDroped();
    void shack(const std::vector<double>& amplitudes);

    Ref<Image> _stoneBar;
    bool _isDroped = true;
    Ref<Object> _shaking = make<Object>();
};
