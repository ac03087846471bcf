#pragma once

#include "display/WebView.h"

/// Stands in for a page of the browser; the test is its player.
struct FakePage final : WebView {
    void load(const std::string& address) override { asked = address; }
    void place(const Rect& place) override { placed = place; }
    Rect place() const override { return placed; }
    void visible(bool value) override { shown = value; }
    void focus() override {}
    std::string asked;
    bool shown = true;
    Rect placed;
};
