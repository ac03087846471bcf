#pragma once

#include "base/Signal.h"
#include "base/Value.h"
#include "model/Module.h"

/// Asks the menu for another page.
///
///     PageModel::getInstance().changePage(PageModel::PAGE_SHOP);
///
/// Each menu listens to a model of its own. Between two menus, during a battle say, nobody does, and a request is lost.
class PageModel : public Object {
public:
    static constexpr std::string_view PAGE_WORLD = Module::PAGE_WORLD;
    static constexpr std::string_view PAGE_CARD_DETAIL = "pagecarddetail";
    static constexpr std::string_view PAGE_MY_PAGE = "pagemypage";
    static constexpr std::string_view PAGE_DUEL = "pageduel";
    static constexpr std::string_view PAGE_DUEL_TEST = "pagedueltest";
    static constexpr std::string_view PAGE_NEWS = "pagenews";
    static constexpr std::string_view PAGE_QUEST = "pagequest"; ///< takes the id of a series
    static constexpr std::string_view PAGE_GOD_LEGACY = "pagegodlegacy";
    static constexpr std::string_view PAGE_ALLIANCE_DETAIL = "pagealliancedetail";
    static constexpr std::string_view PAGE_CHAT = "pagechat";
    static constexpr std::string_view PAGE_INVENTORY = "pageinventory";
    static constexpr std::string_view PAGE_MANAGE_TROOP = "pagemanagetroop";
    static constexpr std::string_view PAGE_MANAGE_TROOP_SELECT = "pagemanagetroopselect";
    static constexpr std::string_view PAGE_LEADER_CARD = "pageleadercard";
    static constexpr std::string_view PAGE_ENHANCE_CARD = "pageenhancecard";
    static constexpr std::string_view PAGE_EVOLVE = "pageevolve";
    static constexpr std::string_view PAGE_SELL_CARDS = "pagesellcards";
    static constexpr std::string_view PAGE_CARD_BOX = "pagecardbox";
    static constexpr std::string_view PAGE_SHOP = "pageshop";
    static constexpr std::string_view PAGE_SOCIAL = "pagesocial";
    static constexpr std::string_view PAGE_SUMMON = "pagesummon";
    static constexpr std::string_view PAGE_MENU = "pagemenu";
    static constexpr std::string_view PAGE_CARD_ARCHIVE = "pagecardarchive";
    static constexpr std::string_view PAGE_END_BATTLE = Module::PAGE_END_BATTLE;
    static constexpr std::string_view POPUP_LOADING = "popuploading";

    static PageModel& getInstance();

    /// Ends the present model and puts this one in its place.
    static void setPageModel(Ref<PageModel> model);

    /// The function gets the page id, whether it is the way back, and the parameter.
    template <class F>
    void addChangePageCallback(Object* owner, F function)
    {
        _changePage.add(owner, std::move(function));
    }

    /// Tells everybody who listens, before it returns.
    void changePage(std::string_view pageID, bool isBackPage = false, const Value& param = {});

    void destroy() override;

private:
    static Ref<PageModel>& current();

    Signal<std::string_view, bool, const Value&> _changePage;
};
