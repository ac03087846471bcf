#pragma once

#include "display/AssetQueue.h"
#include "display/TextField.h"
#include "kit/UIView.h"
#include "model/TutorialProgressStore.h"
#include "presentation/ImageLoader.h"

/// One page of the tutorial: a picture, or a fairy who says something.
struct TutorialSceneData {
    std::string imageURL;
    std::string dialog;
    std::string movement; ///< a place to put a spotlight on, or "remove"
    std::string emotion;  ///< how the fairy looks
};

/// Plays the tutorial over the screen of the moment. A tap anywhere goes on; after the last scene the overlay leaves
/// the screen and calls back.
///
///     view()->addChild(TutorialManager::getInstance())->part09_Enhance({this, [this] { remember(Lesson::enhance); }});
///
/// Every request ends in its callback, whatever files are missing. A later request takes the overlay over, and only its
/// own callback is called.
class TutorialManager : public UIView {
public:
    static TutorialManager* getInstance();

    /// Gets the fairy ready before she is needed, unless every lesson was seen.
    void startLoadAsset(Callback<> onComplete);

    /// Forgets her pictures.
    void clearTutorial();

    void play(Lesson lesson, Callback<> onComplete);

    // Each lesson by a name of its own.
    void part01_Welcome(Callback<> then) { play(Lesson::welcome, std::move(then)); }
    void part02_Battle1_intro1(Callback<> then) { play(Lesson::intro1, std::move(then)); }
    void part04_EndBattle(Callback<> then) { play(Lesson::endbattle, std::move(then)); }
    void part05_SelectFriend(Callback<> then) { play(Lesson::selectfriend, std::move(then)); }
    void part06_Battle2_ui(Callback<> then) { play(Lesson::statusbar, std::move(then)); }
    void part07_Battle3_skill(Callback<> then) { play(Lesson::skill, std::move(then)); }
    void part08_Battle4_final(Callback<> then) { play(Lesson::outro, std::move(then)); }
    void part09_Enhance(Callback<> then) { play(Lesson::enhance, std::move(then)); }
    void part10_SelectEpisode(Callback<> then) { play(Lesson::selectepisode, std::move(then)); }
    void part11_SelectSeries(Callback<> then) { play(Lesson::selectseries, std::move(then)); }
    void part12_SelectLevel(Callback<> then) { play(Lesson::selectlevel, std::move(then)); }
    void part13_SkillReady(Callback<> then) { play(Lesson::skill_now, std::move(then)); }
    void part14_Condition_Over5Gem(Callback<> then) { play(Lesson::boss_condition_over5gem, std::move(then)); }
    void part15_Condition_Over6Combo(Callback<> then) { play(Lesson::boss_condition_over6combo, std::move(then)); }
    void part16_Condition_Over2GemSet(Callback<> then) { play(Lesson::boss_condition_over2gemset, std::move(then)); }
    void part17_Condition_Defence(Callback<> then) { play(Lesson::boss_condition_respawn_to_defence, std::move(then)); }
    void part18_Condition_ShareLife(Callback<> then) { play(Lesson::boss_condition_sharelife, std::move(then)); }
    void part19_Evolve(Callback<> then) { play(Lesson::evolve, std::move(then)); }

protected:
    void layoutSubviews() override;

private:
    TutorialManager();
    friend Ref<TutorialManager> make<TutorialManager>();

    void updateDialogFont();
    void changeScene();
    void showScene();
    void showPicture(Bitmap& picture);
    void showDialog(const TutorialSceneData& scene);
    void showFairy(const std::string& emotion);
    void takeTapsAfterFade(Node& fading);
    void clearScene();
    void checkMove(const std::string& word);
    void removeSpotlight();
    void blink(bool up);
    void end();

    // From back to front. The touch layer swallows every touch, also those in the spotlight.
    Ref<Container> bgFrame = make<Container>();
    Ref<Quad> quadBG;
    std::vector<Ref<Quad>> spotlight; ///< the dim around the hole
    Ref<Image> sceneImg;
    Ref<Container> dialogFrame = make<Container>();
    Ref<Image> fairyImg;
    Ref<TextField> dialogText;
    Ref<Image> arrow;
    Ref<Quad> quad;

    std::vector<TutorialSceneData> sceneDataList;
    std::size_t index = 0;
    Callback<> endSceneFunction;
    std::string currentEmotion;
    Ref<AssetQueue> TUTORIAL_AM = make<AssetQueue>(); ///< the fairy's pictures
    Ref<ImageLoader> loader;
    Ref<Object> scene; ///< owns all that a scene still waits for
    bool _takesTaps = false;
};
