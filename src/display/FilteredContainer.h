#pragma once

#include "display/Container.h"
#include "display/DrawnScale.h"
#include "display/ImageFilter.h"
#include "display/Renderer.h"
#include "display/Texture.h"

/// A container whose content can be shown through image filters. They run when the content changes, not per frame.
class FilteredContainer : public Container {
public:
    const std::vector<ImageFilter>& filters() const { return _filters; }
    void filters(std::vector<ImageFilter> filters);

protected:
    void draw(Renderer& renderer) override;

private:
    std::vector<ImageFilter> _filters;
    Renderer _content; ///< as it was when the picture was made
    Ref<Texture> _picture;
    Rect _area;
    DrawnScale _scale;
};
