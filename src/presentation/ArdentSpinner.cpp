#include "presentation/ArdentSpinner.h"

#include "kit/Label.h"
#include "kit/LoadingSpinner.h"
#include "kit/Theme.h"
#include "model/WordDataManager.h"

namespace {
int density()
{
    return PlexorFramework::theme && PlexorFramework::theme->isRatina() ? 2 : 1;
}

std::shared_ptr<FillStyle> black(double alpha, double cornerRadius = 0)
{
    const auto style = std::make_shared<FillStyle>();
    style->color(0);
    style->alpha(alpha);
    style->cornerRadius = cornerRadius;
    return style;
}
}

ArdentSpinner::ArdentSpinner(const std::string& message, double dimmAlpha) :
    Popup(nullptr, black(0.8, 10 * density()), false, black(dimmAlpha), 22 * density())
{
    const int k = density();
    const auto content = make<Container>();
    const auto wheel = content->addChild(make<LoadingSpinner>(0xFFFFFF, 12, 6 * k, 2 * k, 9 * k));
    const double size = wheel->height();
    double width = size;
    wheel->y(4 * k + 0.8 * size);
    if (!message.empty()) {
        const auto font = std::make_shared<FontStyle>();
        font->color = 0xFFFFFF;
        font->fontSize = 16 * k;
        font->embeded = true;
        font->embedFont = WordDataManager::CorrectFont("Kozuka");
        const auto label = content->addChild(make<Label>(message, font));
        label->registerationPoint("center");
        label->align = "center";
        width = std::max(width, label->width());
        label->moveTo(width / 2, wheel->y() + size);
    }
    wheel->x(width / 2);
    this->content(content);
}

void ArdentSpinner::initStage()
{
    _hold.emplace("spinner", InputHold::everything);
    Popup::initStage();
}

void ArdentSpinner::removeFromStage()
{
    _hold.reset();
    Popup::removeFromStage();
}
