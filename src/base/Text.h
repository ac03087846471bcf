#pragma once

#include <charconv>
#include <concepts>
#include <string>
#include <string_view>
#include <vector>

/// A number as people write it: 3, 0.5, 1200; never an exponent for whole numbers below 10^21.
std::string number(double value);

/// Joins texts and numbers: str("Lv ", level, " exp!").
template <class... Pieces>
std::string str(const Pieces&... pieces)
{
    std::string joined;
    const auto add = [&joined](const auto& piece) {
        using Piece = std::decay_t<decltype(piece)>;
        if constexpr (std::same_as<Piece, bool>)
            joined += piece ? "true" : "false";
        else if constexpr (std::same_as<Piece, char>)
            joined += piece;
        else if constexpr (std::integral<Piece>)
            joined += std::to_string(piece);
        else if constexpr (std::floating_point<Piece>)
            joined += number(piece);
        else
            joined += std::string_view(piece);
    };
    (add(pieces), ...);
    return joined;
}

/// The pieces between the separators: "a,,b" has three, an empty text has one empty piece.
std::vector<std::string> split(std::string_view text, char separator);

/// Texts or numbers with a separator between them: "7,0,12".
template <class List>
std::string join(const List& pieces, char separator)
{
    std::string joined;
    for (const auto& piece : pieces) {
        if (!joined.empty()) joined += separator;
        joined += str(piece);
    }
    return joined;
}

/// The next character of a UTF-8 text; moves the position on. A broken sequence gives U+FFFD, one byte at a time.
char32_t nextCharacter(std::string_view text, std::size_t& position);

/// Appends a character as UTF-8.
void appendCharacter(std::string& text, char32_t character);

std::u32string toCharacters(std::string_view text);
std::string toUtf8(std::u32string_view characters);

/// Length in 16-bit units, in which the game's limits for typed texts are stated.
std::size_t length16(std::string_view text);

/// Whether a set such as "a-zA-Z0-9\-_" holds a character. A backslash makes the next character plain.
bool holds(std::string_view set, char32_t character);
