#pragma once

#include "model/UserCard.h"
#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

/// A card in short, above what can be done with it.
class CardSelectView final : public PopupBaseView {
public:
    /// Shows the card's picture, name, level, skills and stats.
    void addPartnerData(const UserCard& card);

    /// Shows what it costs in a troop.
    void addIcon(const UserCard& card);

    /// Adds the buttons. Those that aren't there have no touch.
    void addButton(bool isInventory, bool isCanSelect, bool isEvolvable);

    Ref<TouchComposerWithSound> detailTouch, enhanceTouch, evolveTouch, cancelTouch, selecetTouch;

private:
    TextField* addText(const std::string& text, const std::string& font, double size, const Rect& place);
    void addSkill(Texture* icon, const ISkillInfo* skill, double y);
    Ref<TouchComposerWithSound> addRow(const char* name, Texture* icon, const std::string& text);

    Ref<Container> _summary;
    double _rowY = 0;
};
