#include "menu/cards/CardDetailView.h"

#include "base/Text.h"
#include "kit/MainScreen.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/StyledLabel.h"

namespace {
constexpr CGRect page = MainScreen::FRAME_FIX;
constexpr Rect picturePlace{22, 22, 256, 256};
constexpr double textX = 296; // of what stands beside the picture
constexpr double barX = 40, barWidth = 560, barY = 338;
constexpr double statsY = 404, skillsY = 478;

/// Cards that are there to be sold or fed to others. They don't grow, and have no skill level.
bool isMaterial(const UserCard& card)
{
    return card.cardDataID() >= 213 && card.cardDataID() <= 315;
}

std::string figure(int value)
{
    return value > 0 ? str(value) : "-";
}

std::string withCommas(int value)
{
    return ArdentideUtil::addCommaOnText(str(value));
}
}

void CardDetailView::addCardInfo(const UserCard& card)
{
    addGround();
    _cost = str(card.cardData()->cost());
    addTitles(*card.cardData());
    addExperience(card);
    addStats(card);
    addSkills(card);
    allSprite->touchable(false);

    const auto cross = addChild(make<Image>(Bigasset::btn_cross));
    cross->name("close");
    cross->moveTo(page.width - 80, 0);
    goBackTouch = make<TouchComposerWithSound>(cross)->initAsAlphaButtonWithSound();

    _quad->width(page.width);
    _quad->height(page.height);
    _quad->alpha(0.8);
    dim(false);
    addChild(_quad);
}

void CardDetailView::addGround()
{
    const auto tile = [this](double x, double y) { _ground->addChild(make<Image>(Bigasset::bg_app))->moveTo(x, y); };
    for (double y = 0; y < page.height; y += Bigasset::bg_app->height())
        for (double x = 0; x < page.width; x += Bigasset::bg_app->width()) tile(x, y);
    _ground->addChild(make<Quad>(page.width, statsY, 0x000000))->alpha(0.35);
    tile(picturePlace.x, picturePlace.y);
    _ground->clip(Rect{0, 0, page.width, page.height});
    _ground->flatten();
}

TextField* CardDetailView::addText(const std::string& text, const std::string& font, double size, HAlign align,
                                   const Rect& place)
{
    const auto field = allSprite->addChild(make<TextField>(place.width, place.height, text, font, size, 0xFFFFFF));
    field->hAlign(align);
    field->autoScale(true);
    field->moveTo(place.x, place.y);
    return field;
}

void CardDetailView::addTitles(const CardData& data)
{
    addText(str("No.", data.cardNO), "Futura", 36, HAlign::left, {textX, 24, 250, 40});
    const auto title = [this](const std::string& text, double size, double y) {
        const auto label =
            allSprite->addChild(make<StyledLabel>(text, size, StyledLabel::STYLE_TROJANPRO_WHITE, 0, 0, 325));
        label->moveTo(textX, y);
    };
    title(data.name, 0.7, 82);
    title(data.alias, 0.5, 122);

    const auto strip = allSprite->addChild(make<Image>(Bigasset::gray_field));
    strip->width(page.width - textX - 30);
    strip->moveTo(textX, 166);
    const auto end = allSprite->addChild(make<Image>(Bigasset::gray_arrow_to_right));
    end->scaleX(-1);
    end->moveTo(textX, 166);
    for (Image* piece : {strip.get(), end.get()}) {
        piece->blendMode(blend::multiply);
        piece->alpha(0.7);
    }
    addText(data.species, "Kozuka", 24, HAlign::left, {textX + 6, 166, 300, 41});
}

void CardDetailView::addExperience(const UserCard& card)
{
    const int cap = card.cardData()->maxLevel();
    const bool isGrown = card.level >= cap;
    const int need = card.nextLevelEXP();
    const auto expBar = allSprite->addChild(make<ExpVBarController>(barWidth));
    expBar->initExpBar(isGrown ? need : card.exp, need);
    expBar->moveTo(barX, barY);

    constexpr double levelEnd = barX + barWidth - 50;
    addText(isGrown ? "*" : str("#", card.level), "Futura", 48, HAlign::right, {levelEnd - 200, barY - 56, 200, 50});
    if (!isGrown || !isMaterial(card))
        addText(str("/", cap), "Futura", 24, HAlign::left, {levelEnd, barY - 38, 60, 30});

    const std::string exp =
        card.level == cap ? "MAX EXP" : ArdentideUtil::addCommaOnText(str(card.exp, "/", need, " Exp"));
    addText(exp, "Futura", 24, HAlign::right, {barX, barY, barWidth - 6, 36});
}

void CardDetailView::addStats(const UserCard& card)
{
    const auto above = allSprite->addChild(make<Image>(Bigasset::topbar_head_down));
    const auto below = allSprite->addChild(make<Image>(Bigasset::bottombar_up));
    above->moveTo(barX, statsY - 34);
    below->moveTo(barX, statsY + 34);
    double x = barX;
    const auto add = [&](Texture* bar, const char* caption, int value) {
        const auto plate = allSprite->addChild(make<Image>(bar));
        plate->moveTo(x, statsY);
        addText(caption, "Futura", 20, HAlign::left, {x + 14, statsY, 60, 44});
        addText(withCommas(value), "Futura", 28, HAlign::right, {x + 60, statsY, plate->width() - 74, 44});
        x += plate->width();
    };
    add(Bigasset::parameter_hp_188, "HP", card.HP());
    add(Bigasset::parameter_atk_188, "ATK", card.ATK());
    add(Bigasset::parameter_rcr_188, "RCR", card.RCR());
}

void CardDetailView::addSkills(const UserCard& card)
{
    constexpr double gap = 20;
    const CardData& data = *card.cardData();
    double y = addSkillDetailComponent(Bigasset::miniicon_activeskill, data.activeSkill, skillsY);
    if (data.activeSkill) addActiveSkillFigures(card, skillsY);
    y = addSkillDetailComponent(Bigasset::miniicon_passiveskill, data.passiveSkill, y + gap);
    addSkillDetailComponent(Bigasset::miniicon_leaderskill, data.leaderPassiveSkill, y + gap);
}

double CardDetailView::addSkillDetailComponent(Texture* icon, const ISkillInfo* skill, double y)
{
    const auto bar = allSprite->addChild(make<Image>(Bigasset::bar_red_long));
    bar->moveTo(barX, y);
    allSprite->addChild(make<Image>(icon))->moveTo(barX + 16, y + 3);
    const std::string font = WordDataManager::CorrectFont("Kozuka");
    addText(skill ? skill->name() : WordDataManager::WordCode.none, font, 22, HAlign::left,
            {barX + 56, y, 246, bar->height()});

    const auto description =
        addText(skill ? skill->description() : " ", font, 20, HAlign::left, {barX + 15, y + bar->height() + 4, 530, 0});
    description->autoScale(false);
    description->autoSize(AutoSize::height);
    return description->y() + description->height();
}

void CardDetailView::addActiveSkillFigures(const UserCard& card, double y)
{
    const auto add = [&](double x, double width, const std::string& text, const std::string& font, double size) {
        addText(text, font, size, HAlign::left, {x, y, width, 38});
    };
    const std::string skillLevel = isMaterial(card) ? "-" : card.skillLevel >= 10 ? "Max" : str(card.skillLevel);
    allSprite->addChild(make<Image>(Bigasset::miniicon_extra))->moveTo(346, y + 3);
    add(381, 30, figure(card.cardData()->activeSkillExtra()), "Futura", 28);
    add(413, 40, "S.Lv.", "Futura", 18);
    add(455, 42, skillLevel, "Futura", 28);
    add(500, 50, WordDataManager::WordCode.round, WordDataManager::CorrectFont("Futura"), 18);
    add(554, 32, figure(card.skillRound()), "Futura", 28);
}

void CardDetailView::playAnimate(Ref<Texture> picture, Callback<> onComplete)
{
    if (_picture) return _picture->texture(picture); // the real one takes a stand-in's place
    const auto badge = allSprite->addChild(make<Container>());
    badge->addChild(make<Image>(Bigasset::mini_arrow_bg));
    badge->addChild(make<Image>(Bigasset::miniicon_cost));
    const auto cost = badge->addChild(make<TextField>(34, 32, _cost, "Futura", 24, 0xFFFFFF));
    cost->x(32);
    badge->moveTo(picturePlace.x, picturePlace.bottom() + 6);

    _picture = make<Image>(std::move(picture));
    _picture->name("picture");
    _picture->width(picturePlace.width);
    _picture->height(picturePlace.height);
    _picture->moveTo(picturePlace.x, picturePlace.y);
    _picture->alpha(0);
    addChildAt(_picture, indexOf(_quad));
    tween(_picture, 1s).to(prop::alpha, 1).then(this, [onComplete] { onComplete(); });
}

void CardDetailView::addBgLargeCard(Ref<Texture> picture)
{
    if (_largeCard) return _largeCard->texture(picture);
    _largeCard = make<Image>(std::move(picture));
    _largeCard->pivot(_largeCard->width() / 2, _largeCard->height() / 2);
    _largeCard->moveTo(page.width / 2, page.height * 0.55);
    _largeCard->width(page.width * 1.4);
    _largeCard->height(page.height * 1.4);
    _largeCard->alpha(0);
    _largeCard->touchable(false);
    const auto window = make<Container>();
    window->clip(Rect{0, 0, page.width, page.height});
    window->addChild(_largeCard);
    addChildAt(window, indexOf(allSprite));
    tween(_largeCard, 1s).to(prop::alpha, 0.3);

    addText(WordDataManager::WordCode.taptoviewfullcard, WordDataManager::CorrectFont("Kozuka"), 20, HAlign::left,
            {picturePlace.x + 80, picturePlace.bottom() + 6, 230, 32});
    imageTouch = make<TouchComposerWithSound>(_picture);
}
