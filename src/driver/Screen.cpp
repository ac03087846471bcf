#include "driver/Screen.h"

#include "base/Text.h"
#include "display/Image.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "model/WordDataManager.h"

#include <algorithm>
#include <array>
#include <iomanip>
#include <sstream>

namespace {
constexpr double designWidth = 640;
constexpr double bearable = 1; // points that letters may touch or stick out

// Texts wrap wherever there is room; scripts don't care where.
std::string onOneLine(const std::string& text)
{
    std::istringstream words(text);
    std::string line, word;
    while (words >> word) line += line.empty() ? word : ' ' + word;
    return line;
}
}

double Screen::scale()
{
    return Stage::game()->size().width / designWidth;
}

Screen::Screen()
{
    for (Stage* stage : {Stage::game(), Stage::native()}) look(*stage, 0, 1, stage->size());
}

void Screen::look(Node& node, int depth, double alpha, Rect window)
{
    if (!node.visible() || node.scaleX() == 0 || node.scaleY() == 0) return;
    alpha *= node.alpha();
    auto* container = dynamic_cast<Container*>(&node);
    if (container && container->clip()) window = window.intersection(node.toStage().around(*container->clip()));
    const Rect area = node.bounds(nullptr).intersection(window);
    if (!area.empty()) {
        const double points = 1 / scale();
        _seen.push_back(
            {&node, depth, {area.x * points, area.y * points, area.width * points, area.height * points}, alpha});
    }
    if (container)
        for (const auto& child : container->children()) look(*child, depth + 1, alpha, window);
}

const Screen::Seen* Screen::find(const std::string& wanted) const
{
    const bool byName = wanted.starts_with("@");
    const auto topmost = [&](auto matches) -> const Seen* {
        const auto found = std::find_if(_seen.rbegin(), _seen.rend(), matches);
        return found == _seen.rend() ? nullptr : &*found;
    };
    if (byName) return topmost([&](const Seen& seen) { return seen.node->name() == wanted.substr(1); });

    const auto text = [](const Seen& seen) { return seen.alpha > 0 ? onOneLine(seen.node->text()) : std::string(); };
    const std::string line = onOneLine(wanted.starts_with("$") ? WordDataManager::word(wanted.substr(1)) : wanted);
    if (line.empty()) return nullptr;
    if (const Seen* whole = topmost([&](const Seen& seen) { return text(seen) == line; })) return whole;
    return topmost([&](const Seen& seen) { return text(seen).find(line) != std::string::npos; });
}

std::vector<std::string> Screen::texts() const
{
    std::vector<const Seen*> written;
    for (const Seen& seen : _seen)
        if (seen.alpha > 0 && !seen.node->text().empty()) written.push_back(&seen);
    std::stable_sort(written.begin(), written.end(),
                     [](const Seen* a, const Seen* b) { return a->area.y < b->area.y; });
    std::vector<std::string> texts;
    for (const Seen* seen : written) texts.push_back(onOneLine(seen->node->text()));
    return texts;
}

std::vector<Screen::Line> Screen::lines() const
{
    constexpr double capital = 0.7; // of the letters' size
    std::vector<Line> lines;
    for (std::size_t i = 0; i < _seen.size(); ++i) {
        const auto* field = dynamic_cast<const TextField*>(_seen[i].node.get());
        if (!field || _seen[i].alpha < 0.2) continue;
        const TextLayout& text = field->layout();
        const Matrix toPoints = Matrix{1 / scale(), 0, 0, 1 / scale()} * field->toStage();
        double baseline = field->textBounds().y + text.ascent();
        for (const auto& line : text.lines()) {
            const double x = text.lineStart(line, field->hAlign(), field->contentBounds().width);
            const double height = capital * text.size();
            const Rect letters = toPoints.around({x, baseline - height, line.width, height});
            if (!letters.intersection(_seen[i].area).empty()) lines.push_back({i, letters});
            baseline += text.lineHeight();
        }
    }
    return lines;
}

bool Screen::leavesItsPlate(const Line& line) const
{
    const auto pictureAt = [&](Point point, const Container* plate = nullptr) -> const Container* {
        for (auto i = line.index; i-- > 0;) {
            const auto& [node, depth, area, alpha] = _seen[i];
            const bool isWanted = !plate || node->parent() == plate;
            if (isWanted && dynamic_cast<const Quad*>(node.get()) && alpha > 0.3 && area.contains(point))
                return node->parent();
        }
        return nullptr;
    };
    const auto& [field, depth, area, alpha] = _seen[line.index];
    const auto* plate = pictureAt(line.letters.middle());
    if (!plate || !field->isInside(plate)) return false;                                // it stands freely
    if (area.height < field->bounds(nullptr).height / scale() - bearable) return false; // a list's edge cuts it
    const double left = line.letters.x + bearable, right = line.letters.right() - bearable;
    const double top = line.letters.y + bearable, bottom = line.letters.bottom() - bearable;
    return std::ranges::any_of(std::array<Point, 4>{{{left, top}, {right, top}, {left, bottom}, {right, bottom}}},
                               [&](Point corner) { return !pictureAt(corner, plate); });
}

std::vector<std::string> Screen::illegible() const
{
    const auto all = lines();
    const auto text = [this](const Line& line) { return '"' + onOneLine(_seen[line.index].node->text()) + '"'; };
    // What later pictures cover belongs to a page below them.
    const auto covered = [this](const Line& line) {
        const double y = line.letters.y + line.letters.height / 2;
        return std::ranges::all_of(std::array{line.letters.x, line.letters.right()}, [&](double x) {
            return std::any_of(_seen.begin() + long(line.index), _seen.end(), [&](const Seen& seen) {
                return dynamic_cast<const Quad*>(seen.node.get()) && seen.alpha > 0.3 && seen.area.contains({x, y});
            });
        });
    };
    std::vector<std::string> found;
    for (auto line = all.begin(); line != all.end(); ++line) {
        if (covered(*line)) continue;
        const auto& field = static_cast<const TextField&>(*_seen[line->index].node);
        if (field.layout().cutsWords()) found.push_back(text(*line) + " is cut within a word");
        if (line->letters.x < -bearable || line->letters.right() > designWidth + bearable)
            found.push_back(text(*line) + " is wider than the screen");
        if (leavesItsPlate(*line)) found.push_back(text(*line) + " leaves the picture that carries it");
        for (auto other = line + 1; other != all.end(); ++other) {
            const Rect both = line->letters.intersection(other->letters);
            if (other->index != line->index && both.width > bearable && both.height > bearable && !covered(*other))
                found.push_back(text(*line) + " lies below " + text(*other));
        }
    }
    return found;
}

std::string Screen::tree() const
{
    std::ostringstream out;
    for (const Seen& seen : _seen) {
        const Node& node = *seen.node;
        std::string line(std::size_t(seen.depth) * 2, ' ');
        line += node.kind();
        if (!node.name().empty()) line += " @" + node.name();
        if (!node.text().empty()) line += " \"" + onOneLine(node.text()) + '"';
        if (seen.alpha <= 0) line += " (transparent)";
        if (!node.touchable()) line += " (untouchable)";
        const auto whole = [](double value) { return std::lround(value); };
        out << std::left << std::setw(64) << line << ' ' << whole(seen.area.x) << ' ' << whole(seen.area.y) << "  "
            << whole(seen.area.width) << " x " << whole(seen.area.height) << '\n';
    }
    return out.str();
}
