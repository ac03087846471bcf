#pragma once

#include "kit/UIView.h"
#include "presentation/RunningNumber.h"
#include "presentation/TouchComposerWithSound.h"

/// The status bar: level, name, gems, coins, energy with its clock, and the game's time of day.
class UserStatusView : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    // Numbers count to a new value.
    void setLevel(int level) { _level->setNumber(level); }
    void setName(const std::string& name) { _name->text(name); }
    void setCoin(int coin) { _coin->setNumber(coin); }
    void setGems(int gems) { _gems->setNumber(gems); }

    /// The time to the next point of energy hides while it is "00:00".
    void setEnergy(int energy, int maxEnergy, const std::string& time);
    void setEXP(int exp, int maxexp);
    void gameTimeUpdate(const std::string& gameDate, const std::string& gameTime);

    /// A notice that is up already stays as it is.
    void addDuelNotice(bool isFriendDuel);
    void removeDuelNotice();

    /// Shakes the energy icon and sets off sparks.
    void shackEnergyJewel();

    Ref<TouchComposerWithSound> refillEnergyTouch, fastToDuelTouch;

private:
    void buildPictures();
    void buildEnergy();
    void buildTexts();
    void pulseDuelNotice(bool up);

    Ref<Image> _levelBar, _duelNotice;
    Ref<Container> _energyIcon;
    Ref<TextField> _energy, _maxEnergy, _energyTime, _name, _gameTime;
    Ref<RunningNumber> _level, _gems, _coin;
    Ref<Object> _shaking = make<Object>();
};
