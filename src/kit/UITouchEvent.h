#pragma once

#include "display/Touch.h"

class UITouchResponder;

/// What a finger does to one object, told by the object's responder.
struct UITouchEvent {
    enum Type {
        TOUCH_BEGAN,
        TOUCH_END, ///< the last event of every touch that began
        TOUCH_HOVER,
        TOUCH_MOVE, ///< every move, after the one that says whether it is inside or outside
        TOUCH_MOVE_INSIDE,
        TOUCH_MOVE_OUTSIDE,
        TOUCH_OUT, ///< the first move outside
        TOUCH_BACKIN,
        TOUCH_END_OUTSIDE,
        TOUCH_END_INSIDE,
        TOUCH_TAB,        ///< ended inside and never went far: a tap
        TOUCH_TAB_CANCEL, ///< went too far to be a tap; once per touch
        CANCEL,           ///< the object stops taking touches
        READY,            ///< the object takes touches
    };
    static constexpr int types = READY + 1;

    Type type;
    const Touch* touch = nullptr; ///< none for READY and CANCEL
    double localX = 0;            ///< in the object's coordinates
    double localY = 0;
    double globalX = 0; ///< on the stage, in device pixels
    double globalY = 0;
    Point way;                          ///< of the finger since the touch began, in the object's measure; a list that
                                        ///< carries the object along makes no difference
    UITouchResponder* target = nullptr; ///< the responder that tells it
};
