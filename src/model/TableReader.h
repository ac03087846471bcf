#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Reads a tab-separated table cell by cell, in the order of its columns. The first line names them.
class TableReader {
public:
    explicit TableReader(std::string_view table);

    /// Moves on to the next row; false after the last one.
    bool next();

    std::string text();
    int number();
    bool flag();

    /// A decimal fraction in whole millionths.
    int millionths();

    /// Whole numbers, in whatever way they are separated: "27,28" and "293x2" both hold two.
    std::vector<int> numbers();

private:
    std::string_view cell();

    std::string_view _rows;
    std::string_view _row;
};
