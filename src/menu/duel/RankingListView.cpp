#include "menu/duel/RankingListView.h"

#include "base/Text.h"
#include "display/TextField.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double left = 40;
constexpr std::uint32_t ownLine = 0xFF0000;

Ref<TextField> write(Container& on, const std::string& text, const std::string& font, double size, HAlign align,
                     const Rect& place)
{
    const auto field = on.addChild(make<TextField>(place.width, place.height, text, font, size, 0xFFFFFF));
    field->hAlign(align);
    field->autoScale(true);
    field->moveTo(place.x, place.y);
    return field;
}

/// A text that the next element follows.
double writeTight(Container& on, const std::string& text, const std::string& font, double size, double x, double y)
{
    const auto field = on.addChild(make<TextField>(0, 0, text, font, size, 0xFFFFFF));
    field->autoSize(AutoSize::both);
    field->moveTo(x, y - field->height() / 2);
    return x + field->width();
}
}

Ref<Quad> RankingDataItem::addBox(Container& line)
{
    const auto box = line.addChild(make<Quad>(boxWidth, boxHeight, 0xFFFFFF));
    const auto border = [&line](double x, double y, double width, double height) {
        line.addChild(make<Quad>(width, height, 0x1A1410))->moveTo(x, y);
    };
    border(0, -1, boxWidth, 1);
    border(0, boxHeight - 1, boxWidth, 1);
    border(0, 0, 1, boxHeight);
    border(boxWidth - 1, 0, 1, boxHeight);
    return box;
}

RankingDataItem::RankingDataItem(const RankingData& data) : _box(addBox(*this))
{
    const double middle = boxHeight / 2, upper = 26, lower = 56;
    write(*this, ArdentideUtil::addCommaOnText(str(data.rankid)), "Futura", 24, HAlign::left, {15, 0, 84, boxHeight});

    const auto portrait = addChild(make<Container>());
    const auto frame = addChild(make<Image>(Bigasset::frame_profile));
    frame->moveTo(100, middle - frame->height() / 2);
    portrait->moveTo(frame->x() + 4, frame->y() + 4);
    _portrait = make<ImageLoader>("icon/icon48x48.png", this, [portrait](Bitmap& picture) {
        portrait->addChild(make<Image>(Texture::fromBitmap(picture)));
    });

    write(*this, data.name, "KozukaBold", 24, HAlign::left, {175, upper - 17, 220, 34});
    double x = writeTight(*this, str("#", data.level), "Futura", 22, 175, lower) + 4;
    if (const auto element = ArdentideUtil::getMiniIconElementByElement(data.element)) {
        addChild(element)->moveTo(x, lower - element->height() / 2);
        x += element->width();
    }
    writeTight(*this, str(data.fragment), "Futura", 18, x + 20, lower);

    write(*this, str(data.win), "Futura", 28, HAlign::right, {380, 0, 100, boxHeight});
    write(*this, str("/", data.lose), "Futura", 24, HAlign::left, {480, 0, 76, boxHeight});
    touchable(false);
}

void RankingDataItem::destroy()
{
    _portrait->destroy();
    Container::destroy();
}

void RankingListView::addColumns(double y)
{
    const auto& words = WordDataManager::WordCode;
    const std::string font = WordDataManager::CorrectFont("Kozuka");
    const auto header = addContent(make<Container>());
    header->moveTo(left, y);
    const auto bar = header->addChild(make<Image>(Bigasset::list_menu_B));
    const double height = 82; // of the bar without its shadow
    const auto rank = header->addChild(make<Image>(Bigasset::miniicon_worldrank));
    rank->moveTo(20, (height - rank->height()) / 2);
    write(*header, words.name, font, 24, HAlign::left, {175, 0, 200, height});
    write(*header, words.winlose, font, 24, HAlign::right, {340, 0, 205, height});
    header->flatten();
    _listTop = y + bar->height();
}

void RankingListView::place(Node* line)
{
    line->moveTo(left, _listTop + (_index + 1) + _index * RankingDataItem::boxHeight);
    addContent(line);
    ++_index;
}

void RankingListView::addRankData(const RankingData& data)
{
    const auto line = make<RankingDataItem>(data);
    line->setAlphaQuad(_index % 2 == 0 ? 0.08 : 0.05);
    place(line);
}

void RankingListView::addSelfRankData(const RankingData& data)
{
    const auto line = make<RankingDataItem>(data);
    line->setAlphaQuad(0.08);
    line->setColorQuad(ownLine);
    place(line);
}

void RankingListView::addSelfNotInRank()
{
    const auto line = make<Container>();
    const auto box = RankingDataItem::addBox(*line);
    box->colour(ownLine);
    box->alpha(0.08);
    write(*line, WordDataManager::WordCode.youarenotinranking, WordDataManager::CorrectFont("Futura"), 24,
          HAlign::center, {0, 0, RankingDataItem::boxWidth, RankingDataItem::boxHeight});
    place(line);
}
