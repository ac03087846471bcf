#pragma once

#include "kit/MainScreen.h"
#include "model/ArdentideSetting.h"
#include "model/TutorialProgressStore.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Cardasset.h"
#include "presentation/PresentationTest.h"
#include "presentation/SettingCalloutViewController.h"

/// A signed-in player who knows the tutorial, the atlas, and a screen with the popup presenter above it. No server
/// answers.
struct MenuTest : PresentationTest {
    MenuTest()
    {
        cutAtlas();
        Bitmap thumbnails(8, 8);
        Cardasset::initWithBitmapData(thumbnails);
        ArdentideSetting::baseURL = "http://127.0.0.1:1/";
        WordDataManager::WordCode.ok = "OK";
        WordDataManager::WordCode.cancel = "Cancel";
        player->element = "water";
        UserData::setUser(player);
        TutorialProgressStore::skipByLevel(99);

        root->view(make<UIView>()->initWithFrame(MainScreen::FRAME_FIX));
        game->addChild(root->view());
        root->calloutViewController(presenter);
        root->addChildViewController(presenter);
    }
    ~MenuTest() override
    {
        root->destroy();
        UserData::reset();
    }

    /// Puts a screen below the popups.
    void show(Ref<UIViewController> screen)
    {
        root->addChildViewController(screen);
        root->view()->addChild(presenter->view());
    }

    bool shows(const std::string& text) { return find(*game, text) != nullptr; }

    /// How many pictures on the screen show one of these.
    std::size_t pictures(std::initializer_list<Texture*> of) const
    {
        std::size_t count = 0;
        each(*game, [&](const Node& node) {
            const auto* image = dynamic_cast<const Image*>(&node);
            count += image && std::ranges::count(of, image->texture().get());
        });
        return count;
    }
    /// Shows the function each node, from the back to the front.
    static void each(const Container& in, const std::function<void(const Node&)>& look)
    {
        for (const auto& child : in.children()) {
            look(*child);
            if (const auto* container = dynamic_cast<const Container*>(child.get())) each(*container, look);
        }
    }
    std::size_t popups() const { return presenter->childViewControllers().size(); }

    Ref<UserData> player = make<UserData>();
    Ref<UIViewController> root = make<UIViewController>();
    Ref<SettingCalloutViewController> presenter = make<SettingCalloutViewController>();
};
