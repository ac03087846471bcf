#pragma once

#include "display/Touch.h"

class Node;
class Renderer;
class UITouchResponder;
class UIView;

/// What views do for each other and for the objects that take touches.
namespace UIViewHelper {
/// Places and sizes a child within a view by the child's autoresizing mask and margins.
void processAutoresizeSubview(const UIView& view, UIView& childView);

/// Feeds a touch on an object into its responder:
///
///     icon->touched().add(this, [=](const Touch& touch) { UIViewHelper::processTouch(*icon, *responder, touch); });
void processTouch(const Node& view, UITouchResponder& responder, const Touch& touch);

/// The enter key taps the button while nobody types and a finger could.
void tapOnEnter(Node* button);

/// Puts an object of the layer above exactly where the node that is being drawn stands.
void syncTransformToDisplayObject(const Renderer& renderer, Node& displayObject);
}
