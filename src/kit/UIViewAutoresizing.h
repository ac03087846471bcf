#pragma once

/// How a view follows the size of the view it lies in: bits for UIView::autoresizingMask.
///
/// A flexible size follows the parent's. Without it, a flexible margin gives way: top alone pins the view to the
/// bottom, bottom alone to the top, both centre it.
struct UIViewAutoresizing {
    static constexpr unsigned NONE = 1; ///< stays as it is, whatever else the mask holds
    static constexpr unsigned FLEXIBLE_LEFT_MARGIN = 2;
    static constexpr unsigned FLEXIBLE_WIDTH = 4;
    static constexpr unsigned FLEXIBLE_RIGHT_MARGIN = 8;
    static constexpr unsigned FLEXIBLE_TOP_MARGIN = 16;
    static constexpr unsigned FLEXIBLE_HEIGHT = 32;
    static constexpr unsigned FLEXIBLE_BOTTOM_MARGIN = 64;

    /// Fills the parent.
    static constexpr unsigned FLEXIBLE_SIZE = FLEXIBLE_WIDTH | FLEXIBLE_HEIGHT;
};
