#pragma once

#include "gallery/GalleryPage.h"

#include <array>

/// A battle as the server could have sent it, for the gallery's pages.
struct Arena {
    std::string fights;
    int climate = 0;
    int scene = 1;
    bool survival = false;
    int lifeBottles = 0;
    std::array<int, 6> deck{342, 378, 356, 368, 372, 149}; ///< kinds of cards, the leader first
    bool skillsReady = false;

    /// A monster of the level's description. Beginners fell it in a turn or two.
    static std::string monster(int picture, const std::string& element, int display = 1, int skill = 0,
                               int attack = 400);
    static std::string fight(const std::string& monsters, int condition = 0);

    /// Plays it over the whole gallery until it is won, lost or left. No server is asked.
    void play(Container& page) const;
};
