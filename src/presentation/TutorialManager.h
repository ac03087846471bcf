#pragma once

#include "display/AssetQueue.h"
#include "display/TextField.h"
#include "kit/UIView.h"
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
///     view()->addChild(TutorialManager::getInstance())->part09_Enhance({this, [this] { remember(9); }});
///
/// Every request ends in its callback, whatever files are missing. A later request takes the overlay over, and only its
/// own callback is called.
class TutorialManager : public UIView {
public:
    static TutorialManager* getInstance();

    /// Gets the fairy ready before she is needed, unless every part was seen.
    void startLoadAsset(Callback<> onComplete);

    /// Forgets her pictures.
    void clearTutorial();

    void part01_Welcome(Callback<> onComplete) { play(1, std::move(onComplete)); }
    void part02_Battle1_intro1(Callback<> onComplete) { play(2, std::move(onComplete)); }
    void part04_EndBattle(Callback<> onComplete) { play(4, std::move(onComplete)); }
    void part05_SelectFriend(Callback<> onComplete) { play(5, std::move(onComplete)); }
    void part06_Battle2_ui(Callback<> onComplete) { play(6, std::move(onComplete)); }
    void part07_Battle3_skill(Callback<> onComplete) { play(7, std::move(onComplete)); }
    void part08_Battle4_final(Callback<> onComplete) { play(8, std::move(onComplete)); }
    void part09_Enhance(Callback<> onComplete) { play(9, std::move(onComplete)); }
    void part10_SelectEpisode(Callback<> onComplete) { play(10, std::move(onComplete)); }
    void part11_SelectSeries(Callback<> onComplete) { play(11, std::move(onComplete)); }
    void part12_SelectLevel(Callback<> onComplete) { play(12, std::move(onComplete)); }
    void part13_SkillReady(Callback<> onComplete) { play(13, std::move(onComplete)); }
    void part14_Condition_Over5Gem(Callback<> onComplete) { play(14, std::move(onComplete)); }
    void part15_Condition_Over6Combo(Callback<> onComplete) { play(15, std::move(onComplete)); }
    void part16_Condition_Over2GemSet(Callback<> onComplete) { play(16, std::move(onComplete)); }
    void part17_Condition_Defence(Callback<> onComplete) { play(17, std::move(onComplete)); }
    void part18_Condition_ShareLife(Callback<> onComplete) { play(18, std::move(onComplete)); }
    void part19_Evolve(Callback<> onComplete) { play(19, std::move(onComplete)); }

protected:
    void layoutSubviews() override;

private:
    TutorialManager();
    friend Ref<TutorialManager> make<TutorialManager>();

    void updateDialogFont();
    void play(int part, Callback<> onComplete);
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
