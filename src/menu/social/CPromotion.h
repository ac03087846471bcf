#pragma once

#include "base/Xml.h"
#include "display/Image.h"

/// An entry of the news.
struct CPromotion {
    explicit CPromotion(const XmlNode& promotion);

    std::string name;
    std::string date;
    std::string detail;   ///< in a few words
    std::string info;     ///< at length; empty when there is no more to tell
    std::string cardinfo; ///< ids of the cards that it is about, separated by commas
    std::string image;    ///< address of its picture
    std::string section;  ///< where it leads: "Duel", "Shop", "Enter" for the event quests, or "None"

    Ref<Image> imageBTN;  ///< its card in the stack, once the picture is there
    double ori_scale = 1; ///< of that card
};
