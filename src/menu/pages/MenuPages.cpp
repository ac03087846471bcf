#include "menu/pages/MenuPages.h"

#include <algorithm>

std::map<std::string, MenuPages, std::less<>>& MenuPages::pages()
{
    static std::map<std::string, MenuPages, std::less<>> pages;
    return pages;
}

const MenuPages* MenuPages::find(std::string_view pageID)
{
    const auto page = pages().find(pageID);
    return page == pages().end() ? nullptr : &page->second;
}

const MenuPages* MenuPages::of(UIViewController* page)
{
    const auto kind = std::ranges::find_if(pages(), [page](const auto& entry) { return entry.second.isPage(page); });
    return kind == pages().end() ? nullptr : &kind->second;
}
