/*
 * Shows promotions as a stack of picture cards, with the texts and buttons of the top one below.
 * setPromotion fills promotionLists, starts the picture loads and writes the first entry's texts;
 * take makes a card of each picture, and buildStack lays the cards out when the loads are
 * complete. Touches then run through touchCard, drag and release, which springs the card back or
 * sends it behind the others by way of leave and GoNextEvent. The vector is never reordered:
 * currentPromotion alone says which entry is on top.
 */
#include "menu/social/NEWSPageView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

#include <algorithm>

namespace {
constexpr double centre = 320, stackY = 50, buttonY = 427;
constexpr double stepUp = 14, stepSmaller = 0.05; ///< from one card of the stack to the one behind it
constexpr double cardWidth = 580;
constexpr auto quick = 0.3s;

// Reduces the server's word, in upper or lower case, to one of four values that the rest of the
// class compares. "EVENT" gives "Enter", and an unknown or empty word gives "None", which hides
// the section button.
std::string sectionOf(std::string name)
{
    // The parameter is an unsigned char because std::tolower is undefined for the negative values
    // that a plain char can hold.
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    return name == "duel" ? "Duel" : name == "shop" ? "Shop" : name == "event" ? "Enter" : "None";
}

std::string caption(const std::string& section)
{
    return WordDataManager::word(section == "Duel" ? "news-duel" : section == "Shop" ? "news-shop" : "news-enter");
}
}

CPromotion::CPromotion(const XmlNode& promotion) :
    name(promotion.child("name").text()), date(promotion.child("date").text()),
    detail(promotion.child("details").text()), info(promotion.child("info").text()),
    cardinfo(promotion.child("cardinfo").text()), image(promotion.child("image").text()),
    section(sectionOf(promotion.child("section").text()))
{
}

UIScrollView* NEWSPageView::initWithFrame(CGRect frame)
{
    _panel = addContent(make<Container>());
    const auto dark = _panel->addChild(make<Quad>(560, 275, 0x000000));
    dark->moveTo(40, 190);
    const auto bar = _panel->addChild(make<Image>(Bigasset::bottombar_up));
    bar->moveTo(40, dark->y() + dark->height() - bar->height());
    _texts = addContent(make<Container>());
    _texts->touchable(false);
    _stack = addContent(make<Container>());

    _notice = addContent(make<MenuItemView>());
    _notice->initAsTextLabelMenuItem(WordDataManager::word("news-notice"), Bigasset::icon_notice,
                                     MenuItemView::BG_LIST_TYPE_B);
    _notice->y(520);
    // Stays off until setPromotion is called, which turns it on even if the reply has no
    // promotions.
    _notice->touchable(false);
    make<TouchComposerWithSound>(_notice)->clickNext(this, [this] { SIGNAL_CLICK_NOTICE.dispatch(); });
    return UIScrollView::initWithFrame(frame);
}

void NEWSPageView::setPromotion(const XmlNode& data)
{
    _notice->touchable(true);
    for (const XmlNode& promotion : data.child("news").children("promotion")) promotionLists.emplace_back(promotion);
    if (promotionLists.empty()) return;
    // Connected before the first load starts, so that the completion cannot be missed.
    _pictures->signalCompleteAll().addOnce(this, [this] { buildStack(); });
    // The handlers keep references into promotionLists. The vector must therefore be full before
    // this loop and must not grow afterwards, or a reallocation would leave them dangling.
    for (CPromotion& promotion : promotionLists)
        _pictures->loadByUrl(promotion.image, this, [this, &promotion](Bitmap& picture) { take(promotion, picture); });
    addTexts();
    ChangeDetail(0);
}

void NEWSPageView::addTexts()
{
    const auto write = [this](double size, const Rect& place) {
        const auto field = _texts->addChild(
            make<TextField>(place.width, place.height, "", WordDataManager::CorrectFont("Kozuka"), size, 0xFFFFFF));
        field->vAlign(VAlign::top);
        field->moveTo(place.x, place.y);
        return field;
    };
    _date = write(18, {75, 306, 490, 34});
    _detail = write(16, {75, 336, 490, 90});
    _sectionButton = addButton("");
    _detailButton = addButton(WordDataManager::WordCode.detail);
    make<TouchComposerWithSound>(_sectionButton)->initAsAlphaButtonWithSound()->clickNext(this, [this] {
        openSection();
    });
    make<TouchComposer>(_detailButton)->initAsAlphaButton()->click(this, [this] { SIGNAL_CLICK_INFO.dispatch(top()); });
}

Ref<ButtonLabel> NEWSPageView::addButton(const std::string& text)
{
    const auto picture = make<Image>(Bigasset::btn_long_red_withbolder);
    picture->scale(0.7);
    const auto button = _panel->addChild(make<ButtonLabel>(picture, text, WordDataManager::CorrectFont("Kozuka"), 24));
    button->y(buttonY);
    return button;
}

// Needs the fields and buttons of addTexts, and at least one promotion. Running fades are stopped
// first, so that two quick changes do not fight over alpha.
void NEWSPageView::ChangeDetail(int index)
{
    currentPromotion = index;
    const auto fadeIn = [](Node* node) {
        stopTweens(node);
        node->alpha(0);
        tween(node, quick).to(prop::alpha, 1);
    };
    _date->text(top().date);
    _detail->text(top().detail);
    fadeIn(_texts);

    _sectionButton->label->text(caption(top().section));
    _sectionButton->visible(top().section != "None");
    if (_sectionButton->visible()) fadeIn(_sectionButton);
    _detailButton->visible(!top().info.empty());
    const double width = _sectionButton->width();
    // With both buttons shown, the section button ends at 300 and the detail button starts at 340,
    // a gap of 40 around the centre at 320. Alone, the section button is centred.
    _sectionButton->x(_detailButton->visible() ? centre - 20 - width : centre - width / 2);
    _detailButton->x(centre + 20);
}

void NEWSPageView::openSection()
{
    if (top().section == "Duel") SIGNAL_CLICK_DUEL.dispatch();
    if (top().section == "Shop") SIGNAL_CLICK_SHOP.dispatch();
    if (top().section == "Enter") SIGNAL_CLICK_QUEST_EVENT.dispatch();
}

// The stack.

void NEWSPageView::take(CPromotion& promotion, const Bitmap& picture)
{
    const auto card = make<Image>(Texture::fromBitmap(picture));
    // Brings each picture to the same width on screen: one 290 wide gets 580 / 290 = 2. The value
    // is kept because the scales for places in the stack are derived from it.
    promotion.ori_scale = cardWidth / card->width();
    // With the pivot at the middle of the top edge, a smaller scale draws both sides in equally,
    // and y still means the top edge.
    card->pivot(card->width() / 2, 0);
    card->x(centre);
    promotion.imageBTN = card;
}

void NEWSPageView::buildStack()
{
    for (int i = 0; i < count(); ++i) {
        Image& card = *promotionLists[i].imageBTN;
        // Place 0 lies at y 50 in full size, place 1 at 36 and 0.05 smaller in scale, place 2 at
        // 22 and 0.1 smaller, so each card shows above the one before it.
        card.scale(promotionLists[i].ori_scale - stepSmaller * i);
        card.y(stackY - stepUp * i);
        card.touchable(i == 0);
        card.touched().add(this, [this](const Touch& touch) { touchCard(touch); });
        // Inserting at 0 puts each later card beneath the earlier ones, which leaves the first
        // promotion on top.
        _stack->addChildAt(&card, 0);
    }
    _stack->alpha(0);
    tween(_stack, quick).to(prop::alpha, 1);
}

void NEWSPageView::touchCard(const Touch& touch)
{
    const Point finger = touch.position(*_stack);
    if (touch.phase == Touch::began) {
        // Matched by wakeup(), which comes when the card has been let go to spring back, or when
        // the next card is ready.
        stop();
        stopTweens(top().imageBTN);
        // Keeps x as the starting point but y as the distance from the card's top. A finger at 200
        // on a card at 50 gives 150, so moving it to 260 asks for a card at 110.
        _finger = Point{finger.x, finger.y - top().imageBTN->y()};
    }
    // Empty once the card was released, so the rest of a touch that drag has already cut short
    // does nothing.
    if (!_finger) return;
    if (touch.phase == Touch::moved) drag({finger.x - _finger->x, finger.y - _finger->y});
    if (touch.phase == Touch::ended) release();
}

/// Takes how far the finger has gone sideways, and where it wants the card.
void NEWSPageView::drag(Point way)
{
    Image& card = *top().imageBTN;
    card.y(way.y);
    // Fades with the distance from the resting place: at y 140 it is 1 - 90 / 300 = 0.7. From 150
    // away it stays at 0.5.
    card.alpha(std::max(1 - std::abs(stackY - way.y) / 300, 0.5));
    // Going too far releases the card while the finger is still down. Sideways movement alone
    // never sends it away, as release looks only at y.
    if (way.y < -100 || way.y > 200 || std::abs(way.x) > 300) release();
}

void NEWSPageView::release()
{
    _finger.reset();
    Image& card = *top().imageBTN;
    // Both limits lie 140 from the resting place at 50. A card past one of them goes on in the
    // same direction, and a nearer one returns.
    if (card.y() >= 190) return leave(100);
    if (card.y() <= -90) return leave(-100);
    tween(&card, quick).to(prop::y, stackY).to(prop::alpha, 1).ease(ease::quadOut);
    wakeup();
}

void NEWSPageView::leave(double way)
{
    Image& card = *top().imageBTN;
    // No card takes touches from here until GoNextEvent has finished, so a second swipe cannot
    // start halfway.
    card.touchable(false);
    tween(&card, quick).to(prop::y, card.y() + way).to(prop::alpha, 0).ease(ease::quadOut).then(this, [this] {
        GoNextEvent();
    });
}

void NEWSPageView::GoNextEvent()
{
    // Taken before ChangeDetail moves currentPromotion on, after which top() is the next card.
    CPromotion& gone = top();
    const int last = count() - 1;
    stopTweens(gone.imageBTN);
    _stack->addChildAt(gone.imageBTN, 0);
    gone.imageBTN->y(-200);
    gone.imageBTN->alpha(0);
    gone.imageBTN->scale(gone.ori_scale - stepSmaller * last);
    ChangeDetail((currentPromotion + 1) % count());
    // With three cards and the first one leaving, currentPromotion is 1, so entries 1 and 2 settle
    // at places 0 and 1 and entry 0 takes place 2. With a single card the loop does nothing and
    // the same card comes back on top.
    for (int place = 0; place < last; ++place) settle(promotionLists[(currentPromotion + place) % count()], place);
    tween(gone.imageBTN, quick)
        .to(prop::y, stackY - stepUp * last)
        .to(prop::alpha, 1)
        .ease(ease::quadOut)
        .then(this, [this] {
            top().imageBTN->touchable(true);
            wakeup();
        });
}

void NEWSPageView::settle(CPromotion& promotion, int place)
{
    tween(promotion.imageBTN, quick)
        .to(prop::y, stackY - stepUp * place)
        .to(prop::scale, promotion.ori_scale - stepSmaller * place)
        .ease(ease::quadOut);
}

void NEWSPageView::destroy()
{
    _pictures->destroy();
    UIScrollView::destroy();
}
