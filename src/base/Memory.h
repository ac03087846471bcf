#pragma once

/// Lets memory that is freed return to the system, also when threads have come and gone. Call it first thing in the
/// program.
void keepMemorySmall();
