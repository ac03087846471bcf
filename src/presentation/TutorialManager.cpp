#include "presentation/TutorialManager.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "base/Trace.h"
#include "kit/InputHold.h"
#include "kit/TouchComposer.h"
#include "model/ThaiUtil.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"

#include <stdexcept>

namespace {
constexpr auto fadeTime = 0.8s;
constexpr double imageX = 40, imageY = 150, panelX = 40, panelY = 480;

struct Spotlight {
    const char* word;
    Rect hole;
    double fairyX; ///< out of the way
    bool slides;
};
constexpr Spotlight spotlights[] = {
    {"lookcard", {5, 310, 312, 100}, 150, true},      // the card row in battle
    {"lookbar", {410, 405, 290, 45}, -150, true},     // the effect icons beside the life bar
    {"lookepisode", {10, 340, 200, 120}, 150, false}, // the first episode on the world map
    {"lookseries", {110, 300, 212, 85}, 150, false},  // its first series
    {"looklevel", {24, 230, 592, 236}, 150, false},   // the top row of the level list
};

std::vector<TutorialSceneData> readScenes(const std::string& language, const LoadedFile& file)
{
    std::vector<TutorialSceneData> scenes;
    try {
        if (!file.error.empty()) throw std::runtime_error(file.error);
        for (const auto& node : parseXml(file.data, "a part of the tutorial").children("scene")) {
            TutorialSceneData scene;
            if (const auto image = node.child("image").text(); !image.empty())
                scene.imageURL = str("tutorial/", language, "/", image);
            scene.dialog = ThaiUtil::fix(node.child("dialog").text());
            scene.movement = node.child("movement").text();
            scene.emotion = node.child("emotion").text();
            scenes.push_back(scene);
        }
    }
    catch (const std::exception& error) {
        trace(error.what());
    }
    return scenes;
}
}

TutorialManager* TutorialManager::getInstance()
{
    static Ref<TutorialManager> overlay;
    if (!overlay || overlay->ended()) overlay = make<TutorialManager>(); // its last host has taken it along
    return overlay;
}

TutorialManager::TutorialManager()
{
    constexpr CGRect frame{640, 960};
    quadBG = bgFrame->addChild(make<Quad>(frame.width, frame.height, 0x000000));
    quadBG->alpha(0.8);

    fairyImg = dialogFrame->addChild(make<Image>(Bigasset::BlankTexture));
    fairyImg->y(80);
    const auto panel = dialogFrame->addChild(make<BG9Slide>(256, nullptr, BG9Slide::WITH_JEWEL_DOWN));
    panel->initWithQuad(250);
    panel->moveTo(panelX, panelY);
    dialogText = dialogFrame->addChild(make<TextField>(500, 190, "", "", 22, 0x544627));
    dialogText->hAlign(HAlign::left);
    dialogText->vAlign(VAlign::top);
    dialogText->moveTo(panelX + 40, panelY + 30);
    updateDialogFont();
    WordDataManager::core().loaded().add(this, [this] { updateDialogFont(); });
    arrow = dialogFrame->addChild(make<Image>(Bigasset::buff_down));
    arrow->rotation(degrees(270));
    arrow->moveTo(526, 714);

    quad = make<Quad>(frame.width, frame.height, 0x000000);
    quad->alpha(0);
    make<TouchComposer>(quad)->click(this, [this] { changeScene(); });

    autoresizingMask = UIViewAutoresizing::FLEXIBLE_WIDTH | UIViewAutoresizing::FLEXIBLE_HEIGHT;
    initWithFrame(frame);
}

void TutorialManager::layoutSubviews()
{
    for (const auto& layer : {quadBG, quad}) {
        layer->width(frame().width);
        layer->height(frame().height);
    }
    UIView::layoutSubviews();
}

void TutorialManager::updateDialogFont()
{
    dialogText->font(WordDataManager::CorrectFont("Kozuka"));
}

void TutorialManager::startLoadAsset(Callback<> onComplete)
{
    removeFromParent(); // or a host that is about to end takes the overlay along
    if (TutorialProgressStore::complete()) return onComplete();
    TUTORIAL_AM->enqueue("tutorial/fairy/normal.png");
    TUTORIAL_AM->load(this, [onComplete](double progress) {
        if (progress == 1) onComplete();
    });
}

void TutorialManager::clearTutorial()
{
    TUTORIAL_AM->purge();
    currentEmotion.clear();
}

void TutorialManager::play(Lesson lesson, Callback<> onComplete)
{
    clearScene();
    removeSpotlight();
    endSceneFunction = std::move(onComplete);
    index = 0;
    addChild(quad);
    const std::string language = WordDataManager::core().language();
    const auto file = settings::asset(str("worddata/", language, "/tutorial/tutorial_xml_", int(lesson), ".xml"));
    loadFile(file, scene, [this, language](const LoadedFile& loaded) {
        sceneDataList = readScenes(language, loaded);
        showScene();
    });
}

void TutorialManager::changeScene()
{
    if (!_takesTaps) return;
    ++index;
    clearScene();
    showScene();
}

void TutorialManager::showScene()
{
    if (index >= sceneDataList.size()) return end();
    const TutorialSceneData& data = sceneDataList[index];
    checkMove(data.movement);
    if (data.imageURL.empty()) return showDialog(data);
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    loader = make<ImageLoader>(data.imageURL, scene, [this](Bitmap& picture) { showPicture(picture); });
}

void TutorialManager::showPicture(Bitmap& picture)
{
    loader = nullptr;
    ArdentideUtil::hideSpinner();
    addChild(bgFrame);
    sceneImg = addChild(make<Image>(Texture::fromBitmap(std::move(picture))));
    sceneImg->moveTo(imageX, imageY + 100);
    addChild(quad);
    tween(sceneImg, fadeTime).to(prop::y, imageY).ease(ease::sineOut);
    takeTapsAfterFade(*sceneImg);
}

void TutorialManager::showDialog(const TutorialSceneData& data)
{
    addChild(bgFrame);
    addChild(dialogFrame);
    addChild(quad);
    dialogText->text(data.dialog);
    takeTapsAfterFade(*dialogText);
    after(8s, scene, [this] { blink(true); });

    const auto emotion = data.emotion;
    if (TUTORIAL_AM->texture(emotion)) return showFairy(emotion);
    TUTORIAL_AM->enqueue(str("tutorial/fairy/", emotion, ".png"));
    TUTORIAL_AM->load(scene, [this, emotion](double progress) {
        if (progress == 1) showFairy(emotion);
    });
}

void TutorialManager::showFairy(const std::string& emotion)
{
    const auto texture = TUTORIAL_AM->texture(emotion);
    if (!texture || emotion == currentEmotion) return;
    currentEmotion = emotion;
    fairyImg->texture(texture);
    fairyImg->readjustSize();
    fairyImg->alpha(0);
    tween(fairyImg, fadeTime).to(prop::alpha, 1).ease(ease::sineOut);
}

void TutorialManager::takeTapsAfterFade(Node& fading)
{
    fading.alpha(0);
    tween(&fading, fadeTime).to(prop::alpha, 1).ease(ease::sineOut).then(scene, [this] { _takesTaps = true; });
}

void TutorialManager::blink(bool up)
{
    tween(arrow, 1s).to(prop::alpha, up ? 1 : 0.2).ease(up ? ease::sineOut : ease::sineIn).then(scene, [this, up] {
        blink(!up);
    });
}

void TutorialManager::clearScene()
{
    _takesTaps = false;
    if (scene) scene->destroy();
    scene = make<Object>();
    if (std::exchange(loader, nullptr)) ArdentideUtil::hideSpinner();
    dialogFrame->removeFromParent();
    stopTweens(arrow);
    arrow->alpha(0);
    if (!sceneImg) return;
    sceneImg->texture()->dispose();
    std::exchange(sceneImg, nullptr)->destroy();
}

void TutorialManager::checkMove(const std::string& word)
{
    if (word.empty()) return;
    removeSpotlight();
    const auto found = std::ranges::find(spotlights, word, &Spotlight::word);
    if (found == std::end(spotlights)) {
        if (word != "remove") trace("The tutorial has no spotlight ", word);
        return;
    }

    quadBG->visible(false);
    const Rect& hole = found->hole;
    const double right = hole.x + hole.width, bottom = hole.y + hole.height;
    const double width = frame().width, height = frame().height;
    for (const Rect& area :
         {Rect{0, 0, hole.x, height}, Rect{hole.x, 0, width - hole.x, hole.y},
          Rect{right, hole.y, width - right, height - hole.y}, Rect{hole.x, bottom, hole.width, height - bottom}})
    {
        if (area.width <= 0) continue; // the hole reaches the edge
        const auto dim = bgFrame->addChild(make<Quad>(area.width, area.height, 0x000000));
        dim->moveTo(area.x, area.y);
        dim->alpha(0.8);
        spotlight.push_back(dim);
    }
    if (found->slides)
        tween(fairyImg, 0.5s).to(prop::x, found->fairyX);
    else
        fairyImg->x(found->fairyX);
}

void TutorialManager::removeSpotlight()
{
    for (const auto& dim : std::exchange(spotlight, {})) dim->destroy();
    quadBG->visible(true);
    stopTweens(fairyImg);
    fairyImg->alpha(1);
    fairyImg->x(0);
}

void TutorialManager::end()
{
    removeFromParent();
    quad->removeFromParent();
    bgFrame->removeFromParent();
    removeSpotlight();
    if (TutorialProgressStore::complete()) clearTutorial();
    InputHold::skipSecondClick(this);
    endSceneFunction.finish();
}
