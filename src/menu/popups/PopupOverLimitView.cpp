#include "menu/popups/PopupOverLimitView.h"

#include "model/WordDataManager.h"

UIView* PopupOverLimitView::initWithFrame(CGRect frame)
{
    PopupQuestionView::initWithFrame(frame);
    addBg(150, frame.width);
    addButtons(WordDataManager::WordCode.trooppage, WordDataManager::WordCode.cancel);
    return this;
}
