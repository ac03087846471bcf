#pragma once

#include "display/Container.h"
#include "display/TextField.h"

/// Life, attack and recovery side by side, each on a plate of its colour. 560 points wide.
class StatBars final : public Container {
public:
    StatBars(int HP, int ATK, int RCR);

private:
    void add(Texture* plate, const char* caption, int value, double x);
};
