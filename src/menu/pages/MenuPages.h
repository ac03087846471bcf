#pragma once

#include "base/Value.h"
#include "kit/UIViewController.h"

#include <map>

/// How the menu goes to a page.
struct PageRule {
    bool waitsForStoneBar = true; ///< a request is lost while the stone bar moves
    bool leadsToQuest = false;    ///< only with a troop and a bag that are within their limits
    bool animated = true;
    bool showsCards = false; ///< the player's own, here or on a page that it leads to
};

/// The pages that the menu can open, by page id. Menu.cpp makes them known:
///
///     MenuPages::add<ShopViewController>(PageModel::PAGE_SHOP);
class MenuPages {
public:
    /// Makes a page, given the parameter of the request for it.
    using Factory = std::function<Ref<UIViewController>(const Value& param)>;

    template <std::derived_from<UIViewController> Page>
    static void add(
        std::string_view pageID, PageRule rule = {}, Factory create = [](const Value&) { return make<Page>(); })
    {
        const auto isPage = [](UIViewController* page) { return dynamic_cast<Page*>(page) != nullptr; };
        pages().insert_or_assign(std::string(pageID), MenuPages{rule, std::move(create), isPage});
    }

    /// Null for a page that this build doesn't have.
    static const MenuPages* find(std::string_view pageID);

    /// The kind of page that a controller is; null for one that has no id.
    static const MenuPages* of(UIViewController* page);

    PageRule rule;
    Factory create;
    bool (*isPage)(UIViewController*); ///< whether a controller is such a page

private:
    MenuPages(PageRule rule, Factory create, bool (*isPage)(UIViewController*)) :
        rule(rule), create(std::move(create)), isPage(isPage)
    {
    }
    static std::map<std::string, MenuPages, std::less<>>& pages();
};
