#pragma once

/// Makes the battle known to the application.
void addBattle();
