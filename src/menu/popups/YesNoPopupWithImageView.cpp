#include "menu/popups/YesNoPopupWithImageView.h"

#include "model/WordDataManager.h"

UIView* YesNoPopupWithImageView::initWithFrame(CGRect frame)
{
    PopupQuestionView::initWithFrame(frame);
    addButtons(WordDataManager::WordCode.ok, WordDataManager::WordCode.cancel, 550);
    return this;
}

void YesNoPopupWithImageView::addSprite(Ref<Node> sprite, Ref<Node> textSprite)
{
    addChild(sprite);
    addChild(textSprite);
}
