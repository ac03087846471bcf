#pragma once

#include "base/Signal.h"
#include "kit/UIView.h"
#include "menu/quests/EpisodeButton.h"
#include "menu/quests/MapEventButton.h"
#include "menu/quests/MapPicture.h"
#include "menu/quests/SeriesButton.h"
#include "menu/quests/WorldMapTitle.h"
#include "presentation/UiParticle.h"

/// The world map, which lies under the menu's pages: the whole world, or one of its lands from near by. A tap on a
/// land's flag zooms into it behind a white cover; the land appears when its picture has come.
///
/// The map knows no files and no pages. Its controller brings the pictures and follows its signals; the pages reach it
/// through the commands of WorldMapCommands.h.
class WorldMapView : public UIView {
public:
    /// Finds out what is new to the player, since the levels that were cleared.
    WorldMapView();

    UIView* initWithFrame(CGRect frame) override;

    Signal<int> SIGNAL_CLICK_EPISODE;         ///< the zoom into an episode has begun, its picture is wanted
    Signal<int> SIGNAL_CLICK_BACK_TO_EPISODE; ///< the same on the way back, with the era's index
    Signal<int> SIGNAL_CLICK_SERIES;
    Signal<> SIGNAL_CLICK_DUAL;
    Signal<> SIGNAL_CLICK_GOD_LEGACY;
    Signal<> SIGNAL_CLICK_NEWS;

    /// Whether a picture may be put on: not while the old one is still in sight.
    bool readytochangeMap() const { return _readytochangeMap; }

    /// Puts a picture on. The first one lets the map appear, any other ends a zoom.
    void SetMapImage(Bitmap picture);

    /// Shows the episode that was open last, at once.
    void JumptoLastMap();

    /// Sparks around the news button.
    void addParticleNotice();
    void removeParticleNotice();

    // The menu's map, if there is one.

    static int currentEpisodeID(); ///< 0 for the whole world
    static int currentSeriesID();  ///< the one tapped last

private:
    enum MapStep { STEP_EPISODE, STEP_SERIES }; // the whole world, or one episode

    void followCommands();
    void ShowWorldMap(bool showWorld);
    void onWorldButtonClick();

    static void InitIsNew();
    void InitEpisode();
    void InitMapEvent();
    void InitSeries();
    void DelSeries();
    void buildTitle();

    void onTouchEpisode(int episodeID);
    void onMapChoice();
    void ZoomInEpisode();
    void ZoomOutEpisode();
    void UpfromSeries();
    void DowntoSeries();
    void FirstTimeFadeIn();

    void zoomTo(Point position, double scale, Seconds time, Ease ease, void (WorldMapView::*end)());
    void zoomedIn();
    void zoomedOut();
    void lifted();
    void keepFlagSize();
    void aimAtEpisode();
    void putMapInto(Container& layer);
    void showLayer(bool series);
    void cover(bool value, Seconds time, Ease ease);
    void showFlagsAndTitle(bool value);

    static inline Weak<WorldMapView> instance;

    MapStep Current_MapStep = STEP_EPISODE;
    int CurrentEra = 0;
    int CurrentEpisodeID = 0;
    int CurrentSeriesID = 0;
    bool _readytochangeMap = true;
    bool _shown = true; ///< takes touches once it has faded in
    Point _zoomPoint;   ///< the point of the world at the middle of the zoomed map

    Ref<Quad> _ground; ///< seen around a land that grows or shrinks
    Ref<MapPicture> _map;
    Ref<Container> root_Map, root_Flag, root_EpisodeFlag, root_SeriesFlag, root_Title;
    std::vector<Ref<EpisodeButton>> Episode_Btns;
    std::vector<Ref<SeriesButton>> Series_Btns;
    Ref<MapEventButton> ColosseumBtn, GodLegacyBtn;
    Ref<ArdentImageButton> mapChoiceBtn;
    Ref<Container> spriteForParticel;
    Ref<WorldMapTitle> mapTitle;
    Ref<UiParticle> particle;
    Ref<Quad> FadeQuad; ///< keeps touches out while it is visible, as long as the map moves
};
