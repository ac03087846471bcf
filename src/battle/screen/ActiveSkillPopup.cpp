/*
 * Lays out a question with the card's picture, its skill's name and description and two buttons,
 * of which only ok reports back to the caller.
 */
#include "battle/screen/ActiveSkillPopup.h"

#include "battle/screen/FadingPopup.h"
#include "model/WordDataManager.h"
#include "presentation/Cardasset.h"

ActiveSkillPopup::ActiveSkillPopup(const ActiveSkill& activeSkill, int cardDataID, Callback<> okFunction)
{
    initWithFrame({640, 960});
    FadingPopup::fadeIn(*this);
    addBg(170, 640, {}, BG9Slide::DOWN, false, 340);
    const auto card = addChild(make<Image>(Cardasset::getTextureByID(cardDataID)));
    card->moveTo(70, 375);

    const auto font = WordDataManager::CorrectFont("Kozuka");
    const auto write = [&](const std::string& text, double size, double y, double height) {
        const auto field = addChild(make<TextField>(375, height, text, font, size, darkBrown));
        // The box has a fixed size, so a long text is made smaller instead of running out of it.
        field->autoScale(true);
        field->hAlign(HAlign::left);
        field->moveTo(190, y);
        return field;
    };
    // The name's box ends at 362 + 36 = 398, just above the description at 400; a taller name box
    // needs the description moved down.
    write(activeSkill.name(), 26, 362, 36);
    write(activeSkill.description(), 20, 400, 90)->vAlign(VAlign::top);

    const auto ok = redButton(WordDataManager::WordCode.ok), cancel = yellowButton(WordDataManager::WordCode.cancel);
    add2Button(ok, cancel, 640, 525);
    // One answer counts, and the player may go on while the question still fades.
    FadingPopup::closeWith(*this, *ok, {this, [this, okFunction] {
                                            touchable(false);
                                            okFunction();
                                        }});
    // Cancelling calls nothing: the caller hears only of a yes.
    FadingPopup::closeWith(*this, *cancel, {this, [this] { touchable(false); }});
}
