#include "menu/quests/EpisodeButton.h"

#include "display/TextField.h"
#include "kit/UIScreen.h"
#include "presentation/Bigasset.h"

#include <algorithm>

EpisodeButton* EpisodeButton::Init(int episodeID, const std::string& name, int sequenceNum, bool isNew)
{
    constexpr double pole = 14, margin = 10;
    _episodeID = episodeID;
    raiseFlag(Bigasset::episode_flag, 2 * pole); // its shield stands still, too
    const double foot = fillImage->height();
    pivot(pole, foot);

    const auto write = [this](const std::string& text, double size, double y) {
        const auto label = caption->addChild(make<TextField>(0, 0, text, "KozukaBrown", size, 0xFFFFFF));
        label->autoSize(AutoSize::both);
        label->vAlign(VAlign::top);
        label->pivot(std::trunc(label->width() / 2), 0);
        const double furthest = UIScreen::applicationFrame().width - margin - label->width() / 2;
        label->moveTo(pole + std::min(0.0, furthest - x()), y);
    };
    write(std::to_string(sequenceNum), 20, 6);
    write(name, 22, foot);
    if (isNew) addNewTag(34, 4, 0.7s);
    addTouchArea(pole - width() / 2);
    return this;
}
