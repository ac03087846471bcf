/*
 * Shows a full-screen splash for skills, one card after another, on a layer of its own. The
 * constructor queues the files, CreateElementEffect turns the loaded archives into movie libraries
 * kept by element, and ShowSkillEffect picks the cards and hands them to slideIn. That method
 * shows one card, waits for its parts to end and calls itself for the next, until the list is used
 * up and the caller is told. The dimmed background and the text band are shared by all the cards,
 * and the band is rewritten for each.
 */
#include "battle/presentation/SkillScreenEffectManager.h"

#include "base/Random.h"
#include "display/TextField.h"
#include "model/Elements.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"
#include "presentation/MovieSkeinController.h"
#include "presentation/SkeinUtil.h"

namespace {
constexpr Point middle{320, 390};
constexpr double pictureHeight = 540;
// The hidden place equals the height of the dimmed area, 960, so the band waits just below it.
constexpr double bandY = 760, bandHidden = 960;
}

SkillScreenEffectManager::SkillScreenEffectManager(BattleAssets& assets, Container& parent,
                                                   std::vector<SkillScreenInfo> skills) :
    _assets(assets),
    _skills(std::move(skills))
{
    for (const auto& entry : _skills) {
        // The queue is asked later by the bare file name: monster/12.png is fetched as 12, an
        // element's archive without folder and ending.
        _assets.enqueue("monster/" + std::to_string(entry.monsterID) + ".png");
        _assets.enqueue("monster/elementeffect/element_" + entry.element + ".zip");
    }
    _band->touchable(false);
    _layer->addChild(_dim);
    _layer->addChild(_band);
    _layer->visible(false);
    parent.addChild(_layer);
}

void SkillScreenEffectManager::destroy()
{
    // The layer goes first, with whatever movie still plays in it, and only then the libraries
    // those movies were made from.
    _layer->destroy();
    for (const auto& [element, library] : _elements) library->dispose();
    Object::destroy();
}

bool SkillScreenEffectManager::havePassive() const
{
    // The same test by which ShowSkillEffect picks entries when isPassive is set; the two must
    // stay alike.
    return std::ranges::any_of(_skills, [](const auto& entry) { return entry.passive || entry.leader; });
}

void SkillScreenEffectManager::CreateElementEffect(Done onComplete)
{
    AllDone all(std::move(onComplete));
    for (const auto& entry : _skills) {
        const auto name = "element_" + entry.element;
        const auto bytes = _assets.queue->bytes(name);
        // Cards of one element share a name. The first takes the bytes and removes them, so the
        // next finds none and is skipped.
        if (bytes.empty()) continue;
        _assets.queue->remove(name);
        const Done read = all.one("an element's blaze");
        SkeinUtil::getMovieByZipClass(name, bytes, this,
                                      [this, element = entry.element, read](Ref<MovieLibrary> library) {
                                          // A library that can't be read still counts as done, so
                                          // the caller isn't kept waiting; slideIn then shows that
                                          // card without a blaze.
                                          if (library) _elements[element] = library;
                                          read();
                                      });
    }
}

void SkillScreenEffectManager::ShowSkillEffect(Done onComplete, int slot, bool isPassive)
{
    auto entries = _skills;
    // For passive skills the slot is ignored and each card with a passive or leader skill stays.
    // Otherwise only the card in that slot stays.
    std::erase_if(entries, [&](const auto& entry) {
        return isPassive ? !entry.passive && !entry.leader : entry.userCardID != slot;
    });
    // With nothing to show, the caller goes on at once and the layer isn't touched.
    if (!GameInitialData::show_skill_fullscreen || ResumeManager::core().IsResume || entries.empty())
        return onComplete();
    // An earlier splash may still be fading out, and the end of that fade would hide the layer in
    // the middle of this one.
    stopTweens(_dim);
    _dim->alpha(0);
    tween(_dim, 0.3s).to(prop::alpha, 0.7);
    _band->y(bandHidden);
    _band->alpha(0);
    _layer->visible(true);
    _layer->touchable(true);
    slideIn(std::move(entries), 0, isPassive, std::move(onComplete));
}

void SkillScreenEffectManager::slideIn(std::vector<SkillScreenInfo> entries, std::size_t next, bool isPassive,
                                       Done onComplete)
{
    if (next == entries.size()) {
        _layer->touchable(false); // the player may go on while it fades
        tween(_dim, 0.5s).to(prop::alpha, 0).then(this, [this] { _layer->visible(false); });
        return onComplete();
    }
    const auto& entry = entries[next];
    writeBand(entry, isPassive);
    GameSoundManager::getInstance().playOpenBuffByElement(entry.element);

    // The creature comes from anywhere and leaves to the other side.
    const auto texture = _assets.queue->texture(std::to_string(entry.monsterID));
    // A picture that didn't load is replaced by the blank texture, so the splash keeps its course
    // and its timing.
    const auto picture = _layer->addChild(make<Image>(texture ? texture : Bigasset::BlankTexture));
    picture->pivot(std::floor(picture->width() / 2), std::floor(picture->height() / 2));
    picture->scale(pictureHeight / picture->height());
    picture->alpha(0);
    // For angle 0 the way is (400, 0): the picture starts at x = -80, stops at 320 and later
    // leaves towards 720, with y at 390 throughout.
    const double angle = degrees(chance::below(360));
    const Point way{400 * std::cos(angle), 400 * std::sin(angle)};
    picture->moveTo(middle.x - way.x, middle.y - way.y);
    tween(picture, 0.2s).to(prop::x, middle.x).to(prop::y, middle.y).to(prop::alpha, 1).ease(ease::quintOut);
    tween(_band, 0.3s).to(prop::y, bandY).to(prop::alpha, 1).ease(ease::quintOut);

    // The card leaves when both the pause of 0.3 s and the blaze are over. The band's way out, 0.3
    // s, is longer than the picture's 0.2 s, so the picture can be destroyed at its end.
    AllDone shown(
        {"the splash of a card", this, [=, this] {
             tween(picture, 0.2s)
                 .to(prop::x, middle.x + way.x)
                 .to(prop::y, middle.y + way.y)
                 .to(prop::alpha, 0)
                 .ease(ease::quintIn);
             tween(_band, 0.3s).to(prop::y, bandHidden).to(prop::alpha, 0).ease(ease::quintIn).then(this, [=, this] {
                 picture->destroy();
                 slideIn(entries, next + 1, isPassive, onComplete);
             });
         }});
    after(0.3s, this, shown.one("a card that flies in"));
    const auto library = _elements.find(entry.element);
    // Without a library the pause above is all there is to wait for.
    if (library == _elements.end()) return;
    const auto blaze = _layer->addChild(library->second->movie("all"));
    blaze->moveTo(middle.x, middle.y);
    blaze->scale(1.5);
    blaze->touchable(false);
    // Screen blending can only lighten what lies beneath, so dark colours would all but vanish;
    // that element is drawn normally.
    if (entry.element != Elements::DARK) blaze->blendMode(blend::screen);
    make<MovieSkeinController>(blaze)->playOnce(this, [done = shown.one("an element that blazes")] { done(); });
}

void SkillScreenEffectManager::writeBand(const SkillScreenInfo& entry, bool isPassive)
{
    _band->destroyChildren();
    _band->addChild(make<Image>(Bigasset::bg_status_bar));
    if (!isPassive) {
        if (entry.active) line(Bigasset::miniicon_activeskill, entry.active->Name, 55);
        return;
    }
    // Two lines stand at 30 and 80; a single one stands between them at 55.
    const bool both = entry.leader && entry.passive;
    if (entry.leader) line(Bigasset::miniicon_leaderskill, entry.leader->Name, both ? 30 : 55);
    if (entry.passive) line(Bigasset::miniicon_passiveskill, entry.passive->Name, both ? 80 : 55);
}

void SkillScreenEffectManager::line(const Ref<Texture>& icon, const std::string& name, double y)
{
    const auto text = _band->addChild(make<TextField>(0, 0, name, "Kozuka", 24, 0xFFFFFF));
    text->autoSize(AutoSize::both);
    const auto sign = _band->addChild(make<Image>(icon));
    // The text is centred on 320 and the icon hangs to its left: a text 200 wide starts at 220,
    // and an icon 40 wide at 160.
    text->moveTo(320 - text->width() / 2, y + (sign->height() - text->height()) / 2);
    sign->moveTo(text->x() - sign->width() - 20, y);
}
