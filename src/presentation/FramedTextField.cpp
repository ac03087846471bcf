#include "presentation/FramedTextField.h"

#include "presentation/Bigasset.h"

FramedTextField::FramedTextField(double width, double height, double fontSize, std::uint32_t colour)
{
    const auto fill = addChild(make<Image>(Bigasset::blacktexture));
    fill->width(width);
    fill->height(height);

    addChild(field)->moveTo(5, 15);
    field->width(width - 10);
    field->height(height - 26);
    field->paddingLeft(10);
    field->fontFamily("Kozuka Gothic Pr6N M");
    field->fontSize(fontSize);
    field->fontColor(colour);
    field->textAlign("center");

    // The other two sides are the mirrored pictures of these.
    const double top = Bigasset::textfield_top_border->height();
    const double across = width / Bigasset::textfield_top_border->width();
    const double down = (height - top) / Bigasset::textfield_left_border->height();
    const auto addBorder = [this](Texture* picture, double x, double y, double scaleX, double scaleY) {
        const auto border = addChild(make<Image>(picture));
        border->scaleX(scaleX);
        border->scaleY(scaleY);
        border->moveTo(x, y);
        border->touchable(false);
    };
    addBorder(Bigasset::textfield_left_border, 0, top / 2, 1, down);
    addBorder(Bigasset::textfield_left_border, width, top / 2, -1, down);
    addBorder(Bigasset::textfield_top_border, 0, 0, across, 1);
    addBorder(Bigasset::textfield_top_border, 0, height, across, -1);
}
