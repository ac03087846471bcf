#pragma once

#include "presentation/ImageLoaders.h"
#include "shell/MainModuleViewController.h"
#include "shell/SelectElementView.h"

/// Lets a new player choose the first element, and begins their game with it.
class SelectElementViewController final : public MainModuleViewController {
public:
    explicit SelectElementViewController(std::string _name) : name(std::move(_name)) {}

    void destroy() override;

protected:
    void loadView() override;

private:
    void loadElementImage(std::size_t number, const Bitmap& picture);
    void imageTouchStart();
    void profilesTouchable(bool value);
    void askToConfirm();
    void confirmSelect();

    std::string name;
    Ref<SelectElementView> _screen;
    Ref<ImageLoaders> imageLoader = make<ImageLoaders>();
    std::array<Ref<TouchComposer>, 3> _profileTouch;
    std::vector<Ref<Texture>> textures;
};
