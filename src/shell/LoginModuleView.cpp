#include "shell/LoginModuleView.h"

#include "api/APIErrorEvent.h"
#include "display/PictureLoad.h"
#include "kit/InputHold.h"
#include "kit/MainScreen.h"
#include "model/ArdentideSetting.h"
#include "model/GameMetaData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "shell/GoogleAnalyticsManager.h"

namespace {
constexpr double centre = MainScreen::FRAME_FIX.width / 2;
constexpr double firstButton = 0.6 * MainScreen::FRAME_FIX.height;
constexpr double panelTop = 365, panelHeight = 340; // below the game's name

const char* splashPicture()
{
    const auto& zone = ArdentideSetting::SERVER_ZONE;
    if (zone == ArdentideSetting::SERVER_ZONE_IRONVALE) return "splashscreen/splashscreen_ironvale.jpg";
    if (zone == ArdentideSetting::SERVER_ZONE_CAMBODIA) return "splashscreen/splashscreen_cambodia.jpg";
    return "splashscreen/splashscreen.jpg";
}

const char* partnerPicture()
{
    return ArdentideSetting::SERVER_ZONE == ArdentideSetting::SERVER_ZONE_CAMBODIA ? "login/icon_vkd_login.png"
                                                                                   : "login/icon_tenlio_login.png";
}

Ref<ButtonLabel> button(Texture* picture, const std::string& text)
{
    return make<ButtonLabel>(make<Image>(picture), text, WordDataManager::CorrectFont("Kozuka"), 22);
}

Ref<TouchComposerWithSound> asButton(Node* button)
{
    return make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound();
}
}

UIView* LoginModuleView::initWithFrame(CGRect frame)
{
    GoogleAnalyticsManager::core().TrackView("QZ_Login");
    const auto& zone = ArdentideSetting::SERVER_ZONE;
    isShowTenlioLogin = zone == ArdentideSetting::SERVER_ZONE_ASIA || zone == ArdentideSetting::SERVER_ZONE_CAMBODIA ||
                        zone == ArdentideSetting::SERVER_ZONE_TEST;
    return UIView::initWithFrame(frame);
}

void LoginModuleView::loadSpashScreen(Callback<> completeFunction)
{
    const auto loadSplash = [this, completeFunction] {
        imageLoader->loadByUrl(splashPicture(), this, [this, completeFunction](Bitmap& picture) {
            showSplash(picture);
            if (!isShowTenlioLogin) {
                addMainButtons();
                addFormButtons();
            }
            completeFunction();
        });
    };
    if (!isShowTenlioLogin) return loadSplash();
    imageLoader->loadByUrl(partnerPicture(), this, [this, loadSplash](Bitmap& picture) {
        addPartnerButton(picture);
        loadSplash();
    });
}

void LoginModuleView::showSplash(Bitmap& picture)
{
    splashScreenImage = make<Image>(Texture::fromBitmap(std::move(picture)));
    addChildAt(splashScreenImage, 0);

    const auto version =
        addChild(make<TextField>(300, 40, str(WordDataManager::WordCode.version, ' ', GameMetaData::GAMEVERSION),
                                 WordDataManager::CorrectFont("Kozuka"), 24, 0xFFFFFF));
    version->hAlign(HAlign::right);
    version->vAlign(VAlign::top);
    version->moveTo(MainScreen::FRAME_FIX.width - 320, 20);
}

void LoginModuleView::addPartnerButton(Bitmap& picture)
{
    const auto image = addChild(make<Image>(Texture::fromBitmap(std::move(picture))));
    image->moveTo(centre - image->width() / 2, firstButton + image->height() + 15);
    loginTenlioTouch = asButton(image);
}

void LoginModuleView::addMainButtons()
{
    const auto& words = WordDataManager::WordCode;
    mainSprite = addChild(make<Container>());
    mainSprite->visible(false);
    double y = firstButton;
    const auto add = [&](Texture* picture, const std::string& text) {
        const auto added = mainSprite->addChild(button(picture, text));
        added->moveTo(centre - picture->width() / 2, y);
        y += picture->height() + 10;
        return asButton(added);
    };
    facebookTouch = add(Bigasset::btn_long_red_withbolder, words.loginfacebook);
    add(Bigasset::btn_long_red_withbolder, words.loginemail)->clickNext(this, [this] { openForm(LoginForm::login); });
    add(Bigasset::btn_yellow, words.register_)->clickNext(this, [this] { openForm(LoginForm::registration); });
}

void LoginModuleView::addFormButtons()
{
    const auto& words = WordDataManager::WordCode;
    bg = addChild(make<BG9Slide>(panelHeight, nullptr, BG9Slide::DOWN));
    bg->moveTo(centre - bg->bg_width() / 2, panelTop);
    const auto add = [this](Texture* picture, const std::string& text, double x) {
        const auto added = addChild(button(picture, text));
        added->moveTo(x, panelTop + panelHeight + 20);
        return asButton(added);
    };
    const double left = centre - Bigasset::btn_red_withborder->width() - 5;
    loginconfirmTouch = add(Bigasset::btn_red_withborder, words.signin, left);
    registerconfirmTouch = add(Bigasset::btn_red_withborder, words.register_, left);
    cancelTouch = add(Bigasset::btn_red, words.cancel, centre + 5);
    cancelTouch->clickBack(this, [this] {
        onCancel();
        InputHold::skipSecondClick(this); // or it would open a form again
    });
    onCancel();
    mainSprite->visible(false);
}

void LoginModuleView::ShowLoginBtn()
{
    mainSprite->visible(!form);
}

void LoginModuleView::openForm(LoginForm::Kind kind)
{
    fetchCaptcha([this, kind](const Bitmap& captcha) { showForm(kind, captcha); });
}

void LoginModuleView::showForm(LoginForm::Kind kind, const Bitmap& captcha)
{
    if (form) form->destroy();
    form = addChild(make<LoginForm>(kind, captcha));
    form->moveTo(bg->x(), bg->y());
    if (kind == LoginForm::login) form->idField->text(email);
    mainSprite->visible(false);
    bg->visible(true);
    cancelTouch->touchObject()->visible(true);
    loginconfirmTouch->touchObject()->visible(kind == LoginForm::login);
    registerconfirmTouch->touchObject()->visible(kind == LoginForm::registration);
    form->enterTaps((kind == LoginForm::login ? loginconfirmTouch : registerconfirmTouch)->touchObject());
    InputHold::skipSecondClick(this); // or it would cancel the form
}

void LoginModuleView::onCancel()
{
    if (const auto closing = std::exchange(form, nullptr)) closing->destroy();
    bg->visible(false);
    for (const auto& touch : {loginconfirmTouch, registerconfirmTouch, cancelTouch})
        touch->touchObject()->visible(false);
    mainSprite->visible(true);
}

void LoginModuleView::reloadCaptha()
{
    if (!form) return;
    form->takeCaptchaAway();
    fetchCaptcha([this](const Bitmap& captcha) { form->captcha(captcha); });
}

void LoginModuleView::fetchCaptcha(CaptchaFunction loaded)
{
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    requestCaptcha(std::move(loaded), 3);
}

// Nobody can type into a captcha that didn't come, so a server that is away is told to the player after a few tries.
void LoginModuleView::requestCaptcha(CaptchaFunction loaded, int tries)
{
    loadPicture(ArdentideSetting::baseURL + "libs/captcha/image.php", this, [=, this](LoadedPicture& picture) {
        if (!picture.error.empty() && tries > 1) {
            after(3s, this, [=, this] { requestCaptcha(loaded, tries - 1); });
            return;
        }
        ArdentideUtil::hideSpinner();
        if (picture.error.empty())
            loaded(picture.bitmap);
        else if (!ArdentideUtil::isAlertPopup())
            ArdentideUtil::alert(APIMessage::CANNOT_CONNECT);
    });
}

void LoginModuleView::destroy()
{
    imageLoader->destroy();
    if (splashScreenImage) splashScreenImage->texture()->dispose();
    if (auto* button = loginTenlioTouch ? loginTenlioTouch->touchObject() : nullptr)
        static_cast<Image*>(button)->texture()->dispose();
    UIView::destroy();
}
