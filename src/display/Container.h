#pragma once

#include "display/Node.h"

/// A node that holds others; the last child lies on top.
class Container : public Node {
public:
    ~Container() override;
    void destroy() override;

    /// Adds on top. A child that is here already moves to the top without being taken off the stage.
    template <class T>
    Ref<T> addChild(Ref<T> child)
    {
        addChildAt(child, childCount());
        return child;
    }
    template <class T>
    T* addChild(T* child)
    {
        addChildAt(child, childCount());
        return child;
    }

    /// Every way of adding a child ends here. The index counts the children without this one.
    virtual void addChildAt(Ref<Node> child, std::size_t index);

    /// Every way of removing a child ends here.
    virtual Ref<Node> removeChildAt(std::size_t index);

    void removeChild(Node* child);
    void removeChildren(); ///< without ending them
    void destroyChildren();

    std::size_t childCount() const { return _children.size(); }
    Node* childAt(std::size_t index) const { return _children.at(index); }
    std::size_t indexOf(const Node* child) const; ///< childCount() for a stranger
    const std::vector<Ref<Node>>& children() const { return _children; }

    /// Limits what is drawn, though not what is touched, to a rectangle in own coordinates; clips inside clips
    /// intersect. A width or height of 0 or less shows nothing. The fields may be tweened while it is set.
    void clip(std::optional<Rect> area) { _clip = area; }
    std::optional<Rect>& clip() { return _clip; }

    /// Freezes the look of the content: it is drawn in one go, and later changes inside do not show until
    /// unflatten() or the next flatten(). Place, opacity and touches of the container itself go on as ever.
    void flatten();
    void unflatten();

    Rect contentBounds() const override;
    bool contains(Point point) const override;
    Node* hit(Point point) override;

protected:
    void draw(Renderer& renderer) override;
    virtual void drawChildren(Renderer& renderer);
    void notifyStage(bool added) override;

private:
    std::vector<Ref<Node>> _children;
    std::optional<Rect> _clip;
    Ref<Object> _flattened; // what was drawn when the container was flattened
    bool _flatten = false;
};
