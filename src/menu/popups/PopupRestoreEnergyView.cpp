#include "menu/popups/PopupRestoreEnergyView.h"

#include "model/WordDataManager.h"

UIView* PopupRestoreEnergyView::initWithFrame(CGRect frame)
{
    PopupQuestionView::initWithFrame(frame);
    const auto& words = WordDataManager::WordCode;
    addBg(150, frame.width);
    addButtons(words.ok, words.cancel);
    add1LineText(words.youwanttouseenergybottle, frame.width, 377);
    return this;
}
