#pragma once

#include "battle/Done.h"
#include "display/Container.h"
#include "display/Image.h"

/// A monster's life. What it has lost stays visible for a moment.
class MonsterPowerBar : public Container {
public:
    explicit MonsterPowerBar(const std::string& element) : _element(element) {}
    void initWithWidth(double width);

    /// Moves to a share of the whole life. Who waited for an earlier movement goes on at once.
    void updateHPStatus(double percent, Done onComplete);

private:
    const std::string _element;
    Ref<Image> _front, _back;
    double _fullWidth = 0;
    double _percent = 1;
    Done _moved;
};
