#include "menu/popups/PopupCardMaxView.h"

#include "model/WordDataManager.h"

UIView* PopupCardMaxView::initWithFrame(CGRect frame)
{
    PopupQuestionView::initWithFrame(frame);
    addBg(150, frame.width);
    addButtons(WordDataManager::WordCode.ok, WordDataManager::WordCode.inventory);
    return this;
}
