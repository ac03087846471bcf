#pragma once

#include "kit/Fill.h"

/// Centres a content on a block, with the area around it dimmed.
class Popup : public BaseUI {
public:
    Popup(Ref<Node> content, std::shared_ptr<FillStyle> style, bool closeButton = true,
          std::shared_ptr<FillStyle> dimstyle = nullptr, double padding = 20);

    Node* content() const { return _content; }
    void content(Ref<Node> content);

    double width() const override { return _width; }
    double height() const override { return _height; }
    void width(double value) override;
    void height(double value) override;

    /// Takes the popup off the stage. It can be shown again.
    void closePopup() { removeFromParent(); }

    Rect contentBounds() const override { return {0, 0, _width, _height}; }

    void update() override;

private:
    double _width = 0, _height = 0, _padding;
    Ref<Fill> _dim, _block;
    Ref<Node> _content;
    Ref<FilteredContainer> _close;
};
