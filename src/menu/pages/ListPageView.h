#pragma once

#include "kit/UIScrollView.h"
#include "presentation/MenuItemView.h"
#include "presentation/TouchComposerWithSound.h"

/// A list of rows that slide in from the right, one after another. Lists with rows of their own derive from it.
///
///     list->addButton(Bigasset::icon_friend, words.friends)->clickNext(this, [this] { openFriends(); });
class ListPageView : public UIScrollView {
public:
    /// Adds a menu row. The tag is put onto its top right corner.
    Ref<TouchComposerWithSound> addButton(Ref<Texture> icon, const std::string& name,
                                          MenuItemView::Background color = MenuItemView::BG_LIST_TYPE_A,
                                          Ref<Node> tag = {});

protected:
    /// Places a row below the others and lets it slide in.
    void addRow(Node* row, double gap = 10);

    int _index = 0; ///< rows so far; a list that was emptied sets it back to 0
    int baseY = 40; ///< where the first row's gap begins

private:
    double _end = 0; ///< of the rows so far
};
