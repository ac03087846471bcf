#include "menu/pages/ListPageView.h"

Ref<TouchComposerWithSound> ListPageView::addButton(Ref<Texture> icon, const std::string& name,
                                                    MenuItemView::Background color, Ref<Node> tag)
{
    const auto row = make<MenuItemView>();
    row->initAsTextLabelMenuItem(name, std::move(icon), color);
    if (tag) {
        const double right = row->contentBounds().right();
        row->addChild(tag)->moveTo(right - tag->width(), 8);
    }
    row->flatten();
    addRow(row);
    return make<TouchComposerWithSound>(row)->initAsAlphaButtonWithSound();
}

void ListPageView::addRow(Node* row, double gap)
{
    if (_index == 0) _end = baseY;
    row->moveTo(5, _end + gap);
    _end = row->y() + row->height();
    addContent(row);
    tween(row, 0.5s).delay(0.2s + 0.03s * _index).from(prop::x, 640).ease(ease::quintOut);
    ++_index;
}
