#pragma once

#include "gallery/GalleryPage.h"
#include "model/TutorialProgressStore.h"

#include <array>
#include <optional>

/// A battle as the server could have sent it, for the gallery's pages.
struct Arena {
    struct Monster {
        int picture;
        std::string element;
        int display = 1; ///< 1 normal, 2 enlarged, 3 boss, 4 close-up
        int skill = 0;
        int life = 9000; ///< the troop below takes it in a turn or two
        int attack = 400;
    };
    struct Fight {
        std::vector<Monster> monsters;
        int condition = 0;
    };
    struct Skill {
        int type;
        int power = 0;
    };

    std::vector<Fight> fights;
    int climate = 0;
    int scene = 1;
    bool survival = false;
    int lifeBottles = 0;
    std::array<int, 6> deck{342, 378, 356, 368, 372, 149}; ///< kinds of cards, the leader first; 0 for none
    std::vector<Skill> actives, passives; ///< instead of all that the deck's cards have, from the leader on
    bool skillsReady = false;
    std::optional<Lesson> lesson; ///< one that a battle begins with

    /// Plays it over the whole gallery until it is won, lost or left. No server is asked.
    void play(Container& page) const;
};
