#pragma once

#include "display/Image.h"
#include "presentation/StyledLabel.h"

/// The plate with the name of the land that the map shows.
class WorldMapTitle : public Container {
public:
    explicit WorldMapTitle(const std::string& map_name);

    void setTitle(const std::string& name);

    double width() const override { return 376; }
    double height() const override { return 52; }

private:
    Ref<StyledLabel> titleFLB;
};
