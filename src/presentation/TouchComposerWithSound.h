#pragma once

#include "kit/TouchComposer.h"
#include "presentation/GameSoundManager.h"

/// Makes any object a button that clicks: one sound for what leads on, another for the way back.
///
///     make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound()->clickNext(this, [this] { openShop(); });
///
/// Of click(), clickNext() and clickBack() the last one called holds.
class TouchComposerWithSound : public TouchComposer {
public:
    using TouchComposer::TouchComposer;

    template <class F>
    TouchComposerWithSound* clickNext(Object* owner, F function)
    {
        return clickWith(&GameSoundManager::playClickNext, {owner, std::move(function)});
    }
    template <class F>
    TouchComposerWithSound* clickBack(Object* owner, F function)
    {
        return clickWith(&GameSoundManager::playClickBack, {owner, std::move(function)});
    }

    TouchComposerWithSound* initAsAlphaButtonWithSound()
    {
        initAsAlphaButton();
        return this;
    }
    template <class Press, class Release>
    TouchComposerWithSound* initAsButtonWithBehaviorWithSound(Object* owner, Press press, Release release)
    {
        initAsButtonWithBehavior(owner, std::move(press), std::move(release));
        return this;
    }

    /// Takes the pressed look away now; for a long press that has become something else than a tap.
    void callTouchCancelFunction() { release(); }

private:
    TouchComposerWithSound* clickWith(void (GameSoundManager::*sound)(), Callback<const UITouchEvent&> function)
    {
        click(this, [sound, function](const UITouchEvent& event) {
            (GameSoundManager::getInstance().*sound)();
            function(event);
        });
        return this;
    }
};
