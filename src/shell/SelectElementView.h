#pragma once

#include "display/TextField.h"
#include "kit/TouchComposer.h"
#include "kit/UIView.h"

/// Three tribes side by side. The chosen one's goddess fills the screen until the player agrees or goes back.
class SelectElementView final : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Put in a picture that has arrived. Tribes and goddesses are counted from 0: fire, water, forest.
    TouchComposer* addTouchComposer(Ref<Texture> picture, int tribe);
    void addElementImage(Ref<Texture> picture, int tribe);
    void addTextTexture(Ref<Texture> picture, int tribe, bool ofGoddess);

    /// Shows the tribes, once all pictures are there.
    void addElementProfile();

    void selectedElement(int tribe);

    /// Returns to the tribes; the function is called when they can be chosen from again.
    void goBack(Callback<> completeFunction);

    /// The element chosen last: "fire", "water" or "forest"; empty before the first choice.
    std::string elementNow() const;

    Ref<TouchComposer> okTouch, cancelTouch;

private:
    struct Tribe {
        Ref<Container> profile, god;
        Ref<Image> profileText, godText;
    };

    Ref<TouchComposer> addButton(Texture* picture, const std::string& text, double x);
    void showButtons(bool shown);

    std::array<Tribe, 3> tribes;
    Ref<TextField> title;
    int currentElement = -1;
};
