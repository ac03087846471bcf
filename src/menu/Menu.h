#pragma once

/// Makes the menu known to the application, with all pages that it can open.
void addMenu();
