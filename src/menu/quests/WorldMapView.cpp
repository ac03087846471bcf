#include "menu/quests/WorldMapView.h"

#include "menu/pages/WorldMapCommands.h"
#include "model/GameInitialData.h"
#include "model/QuestBitFlag.h"
#include "model/WordDataManager.h"
#include "model/WorldMapData.h"
#include "presentation/Bigasset.h"
#include "shell/MainAppViewController.h"

#include <algorithm>
#include <stdexcept>

namespace {
constexpr double targetScale = 4; // how near an episode is
constexpr double SeriesZoom = 0.7;

const CEpisodeData& episode(int id)
{
    return *WorldMapData::EpisodeData.find(id);
}

void onTap(UIImageButton& button, Object* owner, std::function<void()> function)
{
    button.touchResponder()->addEventListener(UITouchEvent::TOUCH_TAB, owner, std::move(function));
}

/// Fades a layer in or out. It takes touches only when it is there.
void fade(Node& layer, bool show, Seconds time, std::function<void()> end)
{
    stopTweens(&layer);
    if (show)
        layer.visible(true);
    else
        layer.touchable(false);
    tween(&layer, time).to(prop::alpha, show).then(&layer, [&layer, show, end = std::move(end)] {
        layer.touchable(show);
        layer.visible(show);
        if (end) end();
    });
}
}

WorldMapView::WorldMapView()
{
    WorldMapData::Init();
    InitIsNew();
}

void WorldMapView::InitIsNew()
{
    if (!QuestBitFlag::IsInit()) return;
    const auto anyNew = [](const auto& table, const PlayOrder& list) {
        return std::ranges::any_of(list, [&](int id) { return table.find(id)->isnew; });
    };
    for (auto& level : WorldMapData::LevelData) level.isnew = !QuestBitFlag::CheckBit(level.questID);
    for (auto& series : WorldMapData::SeriesData)
        if (!series.list.empty()) series.isnew = anyNew(WorldMapData::LevelData, series.list);
    for (auto& episode : WorldMapData::EpisodeData)
        if (!episode.list.empty()) episode.isnew = anyNew(WorldMapData::SeriesData, episode.list);
}

UIView* WorldMapView::initWithFrame(CGRect frame)
{
    if (instance) throw std::logic_error("Error : WorldMapView is singleton");
    instance = this;

    _ground = addChild(make<Quad>(frame.width, frame.height, 0xF5F0DA));
    _ground->touchable(false);
    root_Map = addChild(make<Container>());
    root_Flag = root_Map->addChild(make<Container>());
    root_EpisodeFlag = root_Flag->addChild(make<Container>());
    root_SeriesFlag = root_Flag->addChild(make<Container>());
    root_SeriesFlag->pivot(frame.width / 2, frame.height / 2);
    root_SeriesFlag->moveTo(frame.width / 2, frame.height / 2);
    root_SeriesFlag->visible(false);
    root_Title = addChild(make<Container>());
    FadeQuad = addChild(make<Quad>(frame.width, frame.height));
    FadeQuad->alpha(0);
    FadeQuad->visible(false);

    UIView::initWithFrame(frame);
    InitEpisode();
    InitMapEvent();
    buildTitle();
    followCommands();
    return this;
}

void WorldMapView::InitEpisode()
{
    for (const int id : WorldMapData::EraData[CurrentEra].list) {
        const CEpisodeData& data = episode(id);
        const auto flag = root_EpisodeFlag->addChild(make<EpisodeButton>());
        flag->moveTo(data.x, data.y);
        flag->Init(id, data.name, data.sequenceNum, data.isnew);
        onTap(*flag, this, [this, id] { onTouchEpisode(id); });
        Episode_Btns.push_back(flag);
        if (data.isnew) return;
    }
}

void WorldMapView::InitMapEvent()
{
    const CEraData& era = WorldMapData::EraData[CurrentEra];
    const auto add = [this](bool isGodlegacy, double x, double y, Signal<>& signal) {
        const auto button = root_EpisodeFlag->addChild(make<MapEventButton>());
        button->Init(isGodlegacy);
        button->moveTo(x, y);
        onTap(*button, this, [&signal] { signal.dispatch(); });
        return button;
    };
    ColosseumBtn = add(false, era.colosX, era.colosY, SIGNAL_CLICK_DUAL);
    GodLegacyBtn = add(true, era.godX, era.godY, SIGNAL_CLICK_GOD_LEGACY);
}

void WorldMapView::InitSeries()
{
    DelSeries();
    for (const int id : episode(CurrentEpisodeID).list) {
        const CSeriesData& data = *WorldMapData::SeriesData.find(id);
        const auto flag = root_SeriesFlag->addChild(make<SeriesButton>());
        flag->Init(id, data.name, data.hardLevel, data.isnew);
        flag->moveTo(data.x, data.y);
        onTap(*flag, this, [this, id] {
            CurrentSeriesID = id;
            SIGNAL_CLICK_SERIES.dispatch(id);
        });
        Series_Btns.push_back(flag);
        if (data.isnew) return;
    }
}

void WorldMapView::DelSeries()
{
    for (const auto& flag : std::exchange(Series_Btns, {})) flag->destroy();
}

void WorldMapView::buildTitle()
{
    const auto add = [this](const char* name, const Ref<Texture>& picture, double x, double y, const char* word) {
        const auto button = root_Title->addChild(make<ArdentImageButton>());
        button->initWithTexture(picture);
        button->moveTo(x, y);
        button->name(name);
        const auto label = button->addChild(make<TextField>(80, picture->height(), "", "", 18, 0xFFFFFF, true));
        label->moveTo(42, 0); // beside the sign
        label->autoScale(true);
        label->touchable(false);
        const auto write = [label = label.get(), word] {
            label->font(WordDataManager::CorrectFont("Kozuka"));
            label->text(WordDataManager::word(word));
        };
        write();
        WordDataManager::core().loaded().add(label, write); // the map stays when the player changes the language
        return button;
    };
    mapChoiceBtn = add("back", Bigasset::btn_backtoworld, 14, 196, "map-world");
    mapChoiceBtn->visible(false);
    onTap(*mapChoiceBtn, this, [this] { onMapChoice(); });

    const auto newsBtn = add("news", Bigasset::btn_news, 492, 193, "map-news");
    onTap(*newsBtn, this, [this] { SIGNAL_CLICK_NEWS.dispatch(); });
    spriteForParticel = root_Title->addChild(make<Container>());
    spriteForParticel->moveTo(563, 214);
    spriteForParticel->touchable(false);

    mapTitle = root_Title->addChild(make<WorldMapTitle>(WorldMapData::EraData[CurrentEra].name));
    mapTitle->moveTo((frame().width - mapTitle->width()) / 2, 174);
}

void WorldMapView::SetMapImage(Bitmap picture)
{
    const bool first = !_map;
    if (first) {
        _map = make<MapPicture>(frame().width, frame().height);
        putMapInto(*root_Map);
    }
    _map->show(std::move(picture), GameInitialData::lastEpisodeID == 0);

    if (first) FirstTimeFadeIn();
    if (!FadeQuad->visible()) return;
    if (Current_MapStep == STEP_SERIES)
        DowntoSeries();
    else
        ZoomOutEpisode();
}

void WorldMapView::FirstTimeFadeIn()
{
    alpha(0);
    fade(*this, true, 1s, [this] {
        touchable(_shown); // another page may be open
        MainAppViewController::ShowBackground(false);
    });
}

void WorldMapView::onTouchEpisode(int episodeID)
{
    if (Current_MapStep != STEP_EPISODE) return;
    Current_MapStep = STEP_SERIES;
    CurrentEpisodeID = GameInitialData::lastEpisodeID = episodeID;
    InitSeries();
    ZoomInEpisode();
    SIGNAL_CLICK_EPISODE.dispatch(episodeID);
}

void WorldMapView::onMapChoice()
{
    if (Current_MapStep != STEP_SERIES) return;
    UpfromSeries();
    Current_MapStep = STEP_EPISODE;
    CurrentEpisodeID = GameInitialData::lastEpisodeID = 0;
    SIGNAL_CLICK_BACK_TO_EPISODE.dispatch(CurrentEra);
}

void WorldMapView::ZoomInEpisode()
{
    _readytochangeMap = false;
    putMapInto(*root_EpisodeFlag);
    aimAtEpisode();
    root_EpisodeFlag->moveTo(_zoomPoint.x, _zoomPoint.y);
    zoomTo({frame().width / 2, frame().height / 2}, targetScale, 1.3s, ease::quadIn, &WorldMapView::zoomedIn);
    cover(true, 1.3s, ease::cubicIn);
}

void WorldMapView::zoomedIn()
{
    _readytochangeMap = true;
    putMapInto(*root_SeriesFlag);
    showLayer(true);
}

void WorldMapView::DowntoSeries()
{
    root_SeriesFlag->scale(SeriesZoom);
    tween(root_SeriesFlag, 0.7s).to(prop::scale, 1).ease(ease::cubicOut).then(this, [this] { putMapInto(*root_Map); });
    cover(false, 0.7s, ease::cubicOut);
}

void WorldMapView::UpfromSeries()
{
    _readytochangeMap = false;
    putMapInto(*root_SeriesFlag);
    tween(root_SeriesFlag, 0.7s).to(prop::scale, SeriesZoom).ease(ease::cubicIn).then(this, [this] { lifted(); });
    cover(true, 0.7s, ease::cubicIn);
}

void WorldMapView::lifted()
{
    _readytochangeMap = true;
    putMapInto(*root_EpisodeFlag);
    showLayer(false);
    DelSeries();
}

void WorldMapView::ZoomOutEpisode()
{
    zoomTo(_zoomPoint, 1, 1.2s, ease::quadOut, &WorldMapView::zoomedOut);
    cover(false, 1.2s, ease::cubicOut);
}

void WorldMapView::zoomedOut()
{
    root_EpisodeFlag->pivot(0, 0);
    root_EpisodeFlag->moveTo(0, 0);
    putMapInto(*root_Map);
}

void WorldMapView::JumptoLastMap()
{
    Current_MapStep = STEP_SERIES;
    CurrentEpisodeID = GameInitialData::lastEpisodeID;
    InitSeries();
    aimAtEpisode();
    root_EpisodeFlag->moveTo(frame().width / 2, frame().height / 2);
    root_EpisodeFlag->scale(targetScale);
    keepFlagSize();
    showLayer(true);
}

/// Lets the world grow and shrink about its episode. The magnified map covers the whole screen.
void WorldMapView::aimAtEpisode()
{
    const CEpisodeData& data = episode(CurrentEpisodeID);
    const auto [width, height] = frame();
    constexpr double edge = 0.5 / targetScale;
    _zoomPoint = {std::clamp<double>(data.x, width * edge, width * (1 - edge)),
                  std::clamp<double>(data.y, height * edge, height * (1 - edge))};
    root_EpisodeFlag->pivot(_zoomPoint.x, _zoomPoint.y);
}

void WorldMapView::zoomTo(Point position, double scale, Seconds time, Ease ease, void (WorldMapView::*end)())
{
    tween(root_EpisodeFlag, time)
        .to(prop::x, position.x)
        .to(prop::y, position.y)
        .to(prop::scale, scale)
        .ease(ease)
        .onUpdate(this, [this] { keepFlagSize(); })
        .then(this, [this, end] { (this->*end)(); });
}

void WorldMapView::keepFlagSize()
{
    const double scale = 1 / root_EpisodeFlag->scaleX();
    for (const auto& flag : Episode_Btns) flag->scale(scale);
    ColosseumBtn->scale(scale);
    GodLegacyBtn->scale(scale);
}

void WorldMapView::putMapInto(Container& layer)
{
    if (!_map) return;
    layer.addChildAt(_map, 0);
    _ground->visible(&layer != root_Map); // there the map lies still and hides it
}

void WorldMapView::showLayer(bool series)
{
    root_EpisodeFlag->visible(!series);
    root_SeriesFlag->visible(series);
    mapChoiceBtn->visible(series);
    mapTitle->setTitle(series ? episode(CurrentEpisodeID).name : WorldMapData::EraData[CurrentEra].name);
}

void WorldMapView::cover(bool value, Seconds time, Ease ease)
{
    FadeQuad->visible(true);
    tween(FadeQuad, time).to(prop::alpha, value).ease(ease).then(this, [this, value] { FadeQuad->visible(value); });
}

void WorldMapView::followCommands()
{
    bind<ShowWorldMapCommand>(this, [this](ShowWorldMapCommand& command) { ShowWorldMap(command.showWorld); });
    bind<OpenOtherPageCommand>(this, [this] { showFlagsAndTitle(false); });
    bind<ClosePageBacktoWorldCommand>(this, [this] { showFlagsAndTitle(true); });
    bind<WorldButtonClickCommand>(this, [this] { onWorldButtonClick(); });
}

void WorldMapView::ShowWorldMap(bool showWorld)
{
    _shown = showWorld;
    if (!showWorld) MainAppViewController::ShowBackground(true);
    fade(*this, showWorld, 0.7s, [showWorld] {
        if (showWorld) MainAppViewController::ShowBackground(false);
    });
}

void WorldMapView::showFlagsAndTitle(bool value)
{
    fade(*root_Flag, value, 0.5s, {});
    fade(*root_Title, value, 0.5s, {});
}

void WorldMapView::onWorldButtonClick()
{
    if (touchable() && !FadeQuad->visible()) onMapChoice();
}

int WorldMapView::currentEpisodeID()
{
    return instance ? instance->CurrentEpisodeID : 0;
}

int WorldMapView::currentSeriesID()
{
    return instance ? instance->CurrentSeriesID : 0;
}

void WorldMapView::addParticleNotice()
{
    if (particle) return;
    particle = spriteForParticel->addChild(make<UiParticle>("notice"));
    particle->orbit(40, 16);
}

void WorldMapView::removeParticleNotice()
{
    if (const auto old = std::exchange(particle, nullptr)) old->destroy();
}
