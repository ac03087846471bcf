#pragma once

/// A bag with so many places can't be made larger.
inline constexpr int mostBagSlots = 300;
