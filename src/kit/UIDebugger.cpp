#include "kit/UIDebugger.h"

#include "base/Text.h"
#include "base/Trace.h"
#include "display/Shape.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "kit/UIScreen.h"

#include <deque>

namespace {
constexpr std::size_t mostLines = 2000;

class Bar final : public Container {
public:
    Bar() :
        _screen{std::trunc(UIScreen::applicationFrame().width * UIScreen::scale()),
                std::trunc(UIScreen::applicationFrame().height * UIScreen::scale())},
        _height(std::trunc(_screen.y * 0.3)), _text(make<TextField>(_screen.x, _height))
    {
        name("tf");
        const auto sheet = addChild(make<Shape>());
        sheet->rectangle({0, 0, _screen.x, _height}, Paint::colour(0xFFFFFF, 0.6));
        addChild(_text);
        _text->font(_style.font);
        _text->fontSize(_style.size);
        _text->hAlign(HAlign::left);
        _text->vAlign(VAlign::top);
        clip(Rect{0, 0, _screen.x, _height});
        touched().add(this, [this](const Touch& touch) { drag(touch); });
    }

    void add(const std::string& message)
    {
        const auto characters = toCharacters(message);
        const TextLayout layout(characters, _style, _screen.x);
        for (const auto& line : layout.lines())
            _lines.push_back(toUtf8(characters.substr(line.begin, line.end - line.begin)));
        while (_lines.size() > mostLines) _lines.pop_front();
        _fitting = std::size_t(_height / layout.lineHeight());
        show();
    }

    void clear()
    {
        _lines.clear();
        show();
    }

private:
    void show()
    {
        const std::size_t hidden = _lines.size() - std::min(_lines.size(), _fitting);
        const auto first = std::size_t(std::lround(double(hidden) * y() / (_screen.y - _height)));
        std::string text;
        for (std::size_t i = first; i < std::min(first + _fitting, _lines.size()); ++i) text += _lines[i] + "\n";
        _text->text(text);
    }

    void drag(const Touch& touch)
    {
        if (touch.phase == Touch::began) _grip = touch.stagePosition.y - y();
        if (touch.phase != Touch::moved) return;
        y(std::clamp(touch.stagePosition.y - _grip, 0.0, _screen.y - _height));
        show();
    }

    const TextStyle _style{"Helvetica Neue, Helvetica, Arial", 14};
    Point _screen;
    double _height;
    Ref<TextField> _text;
    std::deque<std::string> _lines;
    std::size_t _fitting = 0;
    double _grip = 0;
};

bool showing = true;
Weak<Bar> bar;

void add(const std::string& line)
{
    if (!bar && !Stage::native()) return;
    if (!bar) {
        bar = Stage::native()->addChild(make<Bar>()).get();
        bar->visible(showing);
    }
    bar->add(line);
}

void start()
{
    static const auto listening = traced().add(nullptr, [](const std::string& line) { add(line); });
    static_cast<void>(listening);
}
}

void UIDebugger::showDebugger()
{
    start();
    showing = true;
    if (bar) bar->visible(true);
}

void UIDebugger::hideDebugger()
{
    showing = false;
    if (bar) bar->visible(false);
}

void UIDebugger::clear()
{
    if (bar) bar->clear();
}

void UIDebugger::log(const std::string& from, const std::string& msg)
{
    start();
    trace("[", from, "] ", msg);
}
