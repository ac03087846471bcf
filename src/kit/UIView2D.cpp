#include "kit/UIView2D.h"

void UIView2D::updateIndexing()
{
    if (parent()) parent()->addChildAt(this, count++);
}
