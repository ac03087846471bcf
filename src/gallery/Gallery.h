#pragma once

#include "gallery/GalleryPage.h"

/// Shows every component at work, on pages of their own. A tool for developers.
class Gallery : public Container {
public:
    /// Opens a page at once when its title is given.
    explicit Gallery(const std::string& title = {});

private:
    void openMenu();
    void open(const GalleryPage& page);
    Container& begin(const std::string& title);
    void fit();

    Ref<Container> _content;
    const GalleryPage* _page = nullptr;
};
