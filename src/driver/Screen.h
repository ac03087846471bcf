#pragma once

#include "display/Node.h"

/// What a player sees at this moment, read from both stages. Places are in points: the screen is 640 wide.
class Screen {
public:
    /// A node on the screen; those of the layer above come last.
    struct Seen {
        Ref<Node> node;
        int depth;
        Rect area;    ///< the part that is neither cut off nor outside the screen
        double alpha; ///< 0 still takes touches

        Point centre() const { return {area.x + area.width / 2, area.y + area.height / 2}; }
    };

    Screen();

    const std::vector<Seen>& nodes() const { return _seen; }

    /// The topmost node with this text, or with this name when it begins with "@"; "$ok" is the text that the player's
    /// language has for that word. A text that is the whole of a node's comes before one that is a part. Null when there
    /// is none.
    const Seen* find(const std::string& wanted) const;

    /// All texts, from the top of the screen to its bottom.
    std::vector<std::string> texts() const;

    /// Texts that can't be read well: one over another, one cut within a word, one beyond the side of the screen or of
    /// the bar, badge or button that carries it.
    std::vector<std::string> illegible() const;

    /// The tree of nodes, a line each.
    std::string tree() const;

    /// Device pixels to a point, on both stages.
    static double scale();

private:
    struct Line {
        std::size_t index; ///< of its text among the nodes
        Rect letters;      ///< without what stands above or hangs below
    };
    std::vector<Line> lines() const;

    /// Whether the letters stick out of the bar, badge or button behind their middle. Several pictures may make it up.
    bool leavesItsPlate(const Line& line) const;

    void look(Node& node, int depth, double alpha, Rect window);

    std::vector<Seen> _seen;
};
