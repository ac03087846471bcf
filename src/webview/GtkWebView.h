#pragma once

struct SDL_Window;

/// Lets WebView show pages through WebKitGTK, inside this X11 window. Call it once the window is open.
void installGtkWebView(SDL_Window* window);
