#pragma once

#include "base/Background.h"
#include "base/TestHome.h"
#include "base/Trace.h"
#include "kit/KitTest.h"
#include "kit/Theme.h"
#include "model/GameMetaData.h"

#include <fstream>
#include <gmock/gmock.h>

/// The kit's two stages, an installation of its own, and a folder for the game's files, which begins empty.
struct PresentationTest : KitTest {
    PresentationTest()
    {
        settings::set("assets", (home.path / "assets").string());
        PlexorFramework::theme = std::make_shared<BootstrapTheme>(true);
        GameMetaData::initialize();
        traced().add(listener, [this](const std::string& line) { log.push_back(line); });
    }

    void write(const std::string& name, const std::string& data)
    {
        const auto path = settings::asset(name);
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary) << data;
    }
    void writePicture(const std::string& name, int width = 4, int height = 4)
    {
        write(name, Bitmap(width, height).encodePng());
    }

    /// The atlas with its pieces in their real sizes, but without a picture.
    void cutAtlas();

    /// Steps frames and waits for files until something is so.
    bool settle(const std::function<bool()>& done)
    {
        for (int i = 0; i < 500 && !done(); ++i) {
            settleBackground(0.02s);
            stepFrame(1.0s / 60);
        }
        return done();
    }

    /// Taps the middle of the topmost node that shows a text.
    void tapText(Stage& stage, const std::string& text)
    {
        Node* const node = find(stage, text);
        ASSERT_TRUE(node) << text;
        const Rect area = node->bounds(nullptr);
        const Point middle{area.x + area.width / 2, area.y + area.height / 2};
        if (!stage.gate().open()) return;
        stage.touch(Touch::began, middle);
        stage.touch(Touch::ended, middle);
        stepFrame(0s);
    }
    static Node* find(Container& in, const std::string& text)
    {
        for (auto child = in.children().rbegin(); child != in.children().rend(); ++child) {
            if ((*child)->text() == text) return *child;
            if (auto* container = dynamic_cast<Container*>(child->get()))
                if (Node* found = find(*container, text)) return found;
        }
        return nullptr;
    }

    /// A node by its name, anywhere below another.
    static Node* named(Container& in, std::string_view name)
    {
        for (const auto& child : in.children()) {
            if (child->name() == name) return child;
            if (auto* container = dynamic_cast<Container*>(child.get()))
                if (Node* found = named(*container, name)) return found;
        }
        return nullptr;
    }

    /// Notes in heard that it was called.
    Callback<> hearing(const std::string& what) { return {listener, hear(what)}; }

    TestHome home;
    std::vector<std::string> log;
    Ref<Object> listener = make<Object>();
};
