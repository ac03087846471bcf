#pragma once

#include "display/Font.h"

#include <map>
#include <optional>
#include <span>

/// Collects the pictures of letters in a few large textures, so that texts draw together.
///
/// When it has grown too large it starts anew; texts that still show old letters keep their textures alive.
class GlyphAtlas {
public:
    struct Place {
        Ref<Texture> texture;
        Rect part; ///< 0 to 1
    };

    static GlyphAtlas& shared();

    /// Puts a picture into a texture, with an empty pixel around it.
    Place add(const Bitmap& picture);

    /// Puts the letters of a word into one picture. Nothing when they come from elsewhere.
    std::optional<Glyph> join(std::span<const Glyph> letters);

    /// Changes when the atlas starts anew and what was placed before should be forgotten.
    unsigned generation() const { return _generation; }

    /// What the pages take.
    std::size_t bytes() const { return _pages.size() * side * side * 4; }

private:
    static constexpr int side = 1024;
    static constexpr std::size_t mostPages = 8;

    /// A letter of a word: where it lies on its page, and where it stands in the word.
    struct Letter {
        int page, fromX, fromY, width, height, x, y;
        auto operator<=>(const Letter&) const = default;
    };
    using Word = std::vector<Letter>;

    static void lay(const Bitmap& page, const Letter& letter, Bitmap& word);
    Place add(const Word& word, int width, int height);
    void nextPage();

    std::vector<Ref<Texture>> _pages;
    std::map<Word, Place> _words;
    int _x = 0, _y = 0, _rowHeight = 0;
    unsigned _generation = 0;
};
