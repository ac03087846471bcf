#include "menu/quests/EndBattleView.h"

#include "base/Text.h"
#include "base/Timeline.h"
#include "model/ArdentideText.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"
#include "presentation/StyledLabel.h"

namespace {
constexpr double panelHeight = 530, panelY = 280;
constexpr double sceneScale = 1.091, hiddenScene = 50; ///< the inner panels begin where the picture ends

Texture* backOfCard(int star)
{
    if (star <= 3) return Bigasset::backcard_1to3_star;
    if (star <= 6) return Bigasset::backcard_4to6_star;
    if (star <= 8) return Bigasset::backcard_6to8_star;
    return Bigasset::backcard_9to10_star;
}
}

UIView* EndBattleView::initWithFrame(CGRect frame)
{
    UIView::initWithFrame(frame);
    for (const auto& layer : {_background, _front}) addChild(layer)->y(-30);
    return this;
}

Ref<ExpBarController> EndBattleView::addExpBar(int oldExp, int oldNextEXP, int oldLV)
{
    const auto bar = make<ExpBarController>();
    bar->initExpBar(oldExp, oldNextEXP, oldLV);
    bar->moveTo(22, 21);
    return bar;
}

void EndBattleView::addSceneBG(Ref<Texture> scene)
{
    const auto panel = _background->addChild(
        make<BG9Slide>(panelHeight, make<Image>(Bigasset::icon_gift_bag), BG9Slide::WITH_JEWEL_DOWN));
    panel->moveTo((frame().width - panel->bg_width()) / 2, panelY);
    for (const double x : {10, 286}) panel->creatQuad(x, 100, 264, 85);
    for (const double x : {10, 150, 287, 425}) panel->creatQuad(x, 195, 125, 38);
    panel->creatQuad(10, 245, 540, 227, 0.3);

    const Rect seen{0, 0, scene->width(), std::max(1., scene->height() - hiddenScene)};
    const auto picture = make<Image>(Texture::region(std::move(scene), seen));
    picture->scale(sceneScale);
    picture->x((panel->bg_width() - picture->width()) / 2);
    const auto shade = make<Quad>(picture->width(), 46, 0x000000); // the level's name is white
    shade->alpha(0.45);
    shade->moveTo(picture->x(), 35);
    panel->addChildAt(picture, 1); // over the column, behind the bars
    panel->addChildAt(shade, 2);
}

void EndBattleView::addEndBattleResultData(const EndBattleData& result)
{
    const auto name = _front->addChild(make<StyledLabel>(result.level, 0.6, StyledLabel::STYLE_TROJANPRO_WHITE));
    name->setAlignToCenter();
    name->moveTo(frame().width / 2, 325);

    const auto& words = WordDataManager::WordCode;
    addAmount(_coins, Bigasset::icon_gift_gold, words.gold, 50);
    addAmount(_exp, Bigasset::icon_exp, words.experience, 325);
    _coins.add(result.coinRecive);
    _exp.add(result.expRecive);

    const auto fragment = ArdentideUtil::getMiniIconElementByElement(UserData::getInstance()->element);
    addCounter(_gems, make<Image>(Bigasset::miniicon_gem), 55, 65);
    addCounter(_energyBottles, make<Image>(Bigasset::miniicon_energybottle), 195, 205);
    addCounter(_lifeBottles, make<Image>(Bigasset::miniicon_lifebottle), 332, 342);
    addCounter(_fragments, fragment, 470, 480);
    _fragments.label->alpha(0.3);
    if (fragment) fragment->alpha(0.3);
}

void EndBattleView::addAmount(Total& total, Texture* icon, const std::string& caption, double x)
{
    const auto startAt = [this, x](const std::string& text, const std::string& font, double size, double y) {
        const auto label = _front->addChild(make<TextField>(234, 50, text, font, size, StyledLabel::COLOUR_BROWN));
        label->hAlign(HAlign::left);
        label->moveTo(x + 85, y);
        return label;
    };
    _front->addChild(make<Image>(icon))->moveTo(x, 380);
    startAt(caption, WordDataManager::CorrectFont("Kozuka"), 24, 380);
    total.label = startAt("0", "FuturaX", 32, 415);
}

void EndBattleView::addCounter(Total& total, Ref<Image> icon, double iconX, double x)
{
    if (icon) _front->addChild(icon)->moveTo(iconX, 477);
    total.label = _front->addChild(make<TextField>(100, 50, "x 0", "Futura", 24, StyledLabel::COLOUR_BROWN));
    total.label->hAlign(HAlign::right);
    total.label->moveTo(x, 465);
}

void EndBattleView::Total::add(int amount)
{
    value += amount;
    const bool isCounter = label->text().starts_with('x');
    label->text(ArdentideUtil::addCommaOnText(str(isCounter ? "x " : "", value)));
}

void EndBattleView::setEndBattleData(const SpacialFinishBattleData& bonus)
{
    _coins.add(bonus.coin);
    _exp.add(bonus.exp);
    _gems.add(bonus.gems);
    _energyBottles.add(bonus.energybottle);
    _lifeBottles.add(bonus.lifebottle);
}

void EndBattleView::addCard(Texture* picture, int star, Callback<> onComplete)
{
    const int place = _cards++;
    const int row = place < 5 ? 0 : 1;
    const auto lay = [&](Texture* texture) {
        const auto card = addChild(make<Image>(texture));
        const double step = card->width() + 3;
        card->pivot(card->width() / 2, 0);
        card->moveTo(3 + (frame().width - 5 * step) / 2 + (place - 5 * row) * step + card->width() / 2,
                     row == 0 ? 505 : 608);
        return card;
    };
    const auto face = lay(picture);
    face->scaleX(0);
    const auto back = lay(backOfCard(star));
    const auto turn = timeline(face);
    turn->pause(place * 0.1s);
    turn->append(back, 0.5s).to(prop::scaleX, 0).ease(ease::quintIn);
    turn->append(face, 0.5s).to(prop::scaleX, 1).ease(ease::quintOut);
    turn->then(this, [back, onComplete]() mutable {
        back->destroy();
        onComplete.finish();
    });
}

Ref<ButtonLabel> EndBattleView::addButton()
{
    const auto button = addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder),
                                                   WordDataManager::WordCode.ok,
                                                   WordDataManager::CorrectFont("Kozuka"), 24));
    button->name("ok");
    button->moveTo((frame().width - button->width()) / 2, frame().height + 50);
    return button;
}
