#pragma once

#include "base/Value.h"
#include "kit/UIViewController.h"

#include <map>

/// The pages that the menu can open, by page id. Menu.cpp makes them known:
///
///     MenuPages::add<ShopViewController>(PageModel::PAGE_SHOP);
class MenuPages {
public:
    /// Makes a page, given the parameter of the request for it.
    using Factory = std::function<Ref<UIViewController>(const Value& param)>;

    template <std::derived_from<UIViewController> Page>
    static void add(
        std::string_view pageID, Factory create = [](const Value&) { return make<Page>(); })
    {
        pages().insert_or_assign(std::string(pageID), MenuPages{std::move(create), [](UIViewController* page) {
                                                                    return dynamic_cast<Page*>(page) != nullptr;
                                                                }});
    }

    /// Null for a page that this build doesn't have.
    static const MenuPages* find(std::string_view pageID);

    Factory create;
    bool (*isPage)(UIViewController*); ///< whether a controller is such a page

private:
    MenuPages(Factory create, bool (*isPage)(UIViewController*)) : create(std::move(create)), isPage(isPage) {}
    static std::map<std::string, MenuPages, std::less<>>& pages();
};
