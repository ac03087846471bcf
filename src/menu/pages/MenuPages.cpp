#include "menu/pages/MenuPages.h"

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
