#pragma once

#include "display/Bitmap.h"

class Node;
class Renderer;

/// Draws a node into a picture, without the GPU: what lies within a rectangle of the node's own coordinates. All blend
/// modes but blend::add count as the normal one, and displacements are left out.
Bitmap snapshot(Node& node, const Rect& area, double scale = 1);

/// Draws what a renderer was told, in device pixels, over a picture.
void paint(const Renderer& drawn, Bitmap& picture);
