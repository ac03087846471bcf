#pragma once

#include <string>
#include <vector>

/// Something new in the game, as its news page tells it.
struct NewsItem {
    std::string name;
    std::string date;
    std::string summary;
    std::string text;       ///< the whole story
    std::vector<int> cards; ///< that it is about
    std::string picture;    ///< its path on this server
    std::string section;    ///< duel, shop or event: where the page leads
};

std::vector<NewsItem> currentNews(bool thai);
