#include "display/FontBook.h"
#include "display/Stage.h"
#include "gallery/GalleryPage.h"
#include "kit/Button.h"
#include "kit/LoadingSpinner.h"
#include "kit/Popup.h"
#include "kit/UIStageText.h"

namespace {
void showPopup(Node& owner)
{
    const auto& theme = *PlexorFramework::theme;
    const auto message = make<Label>("A popup dims what lies below<br/>and closes by its cross.", theme.font_h5);
    message->line(2);
    message->align = "center";
    const auto popup = make<Popup>(message, theme.fill_white_popup, true, theme.fill_dim_black, 40);
    popup->width(Stage::native()->size().width);
    popup->height(Stage::native()->size().height);
    Stage::native()->addChild(popup);
    owner.removedFromStage().add(popup, [popup = popup.get()] { popup->closePopup(); });
}

void fill(Container& page)
{
    const auto& theme = *PlexorFramework::theme;
    const auto layer = Stage::native()->addChild(make<Container>());
    page.removedFromStage().add(layer, [layer = layer.get()] { layer->destroy(); });

    const std::pair<const char*, std::shared_ptr<ButtonStyle>> styles[] = {
        {"Default", theme.button_default}, {"Primary", theme.button_primary}, {"Info", theme.button_info},
        {"Success", theme.button_success}, {"Warning", theme.button_warning}, {"Danger", theme.button_danger},
        {"Inverse", theme.button_inverse}};
    double x = 32, y = 110;
    for (const auto& [name, style] : styles)
        for (const bool enabled : {true, false}) {
            const auto button = layer->addChild(make<Button>(style, name));
            button->enabled(enabled);
            button->clicked().add(&page, [&page] { showPopup(page); });
            button->moveTo(x, y);
            x = x == 32 ? 190 : 32;
            if (x == 32) y += 92;
        }

    const auto spinner = layer->addChild(make<LoadingSpinner>(0xFFFFFF, 12, 24, 8, 30));
    spinner->moveTo(480, 200);

    page.addChild(gallery::caption("A field that is lifted while you type", 360, 240, 14));
    const auto field = page.addChild(make<UIStageText>());
    field->fontFamily("Kozuka");
    field->fontSize(26);
    field->fontColor(0xFFD070);
    field->hint("Password");
    field->displayAsPassword(true);
    field->width(240);
    field->height(44);
    field->name("password");
    field->moveTo(360, 264);
}

const GalleryPage widgets("Widgets", fill);
}
