#pragma once

#include "display/DrawnScale.h"
#include "display/Node.h"
#include "display/Texture.h"

/// What a figure is painted with.
struct Paint {
    struct Stop {
        double place; ///< 0 at the figure's top edge, 1 at its bottom edge
        std::uint32_t rgb;
        double alpha = 1;
    };
    std::vector<Stop> stops; ///< one is a plain colour, more a gradient
    double stroke = 0;       ///< draws the outline in this width instead of filling it

    static Paint colour(std::uint32_t rgb, double alpha = 1, double stroke = 0) { return {{{0, rgb, alpha}}, stroke}; }
};

/// Figures drawn with smooth edges. They become a picture when they change, never per frame.
class Shape : public Node {
public:
    void clear();
    void rectangle(const Rect& area, Paint paint) { roundedRectangle(area, 0, std::move(paint)); }
    void roundedRectangle(const Rect& area, double radius, Paint paint);
    void circle(Point centre, double radius, Paint paint);
    void line(std::vector<Point> points, Paint paint);

    Rect contentBounds() const override;

protected:
    void draw(Renderer& renderer) override;

private:
    struct Figure {
        Rect area;
        double radius;
        std::vector<Point> points; ///< for a line
        Paint paint;
        Rect reach() const;
        bool plain() const;
    };

    void add(Figure figure);
    void paintPicture();

    std::vector<Figure> _figures;
    Ref<Texture> _picture;
    Rect _pictureArea;
    DrawnScale _scale;
};
