#pragma once

#include "kit/BaseUI.h"

/// A ring of fading bars that turns while it is on the stage.
class LoadingSpinner final : public BaseUI {
public:
    explicit LoadingSpinner(std::uint32_t color = 0x666666, int slices = 12, int cradius = 6, int size = 2,
                            int length = 9);

protected:
    void initStage() override;
    void removeFromStage() override;

private:
    Timer _turning;
};
