#include "presentation/PopupOkAndCancelView.h"

#include "model/WordDataManager.h"

void PopupOkAndCancelView::init(double, double height, const std::string& text)
{
    addBg(height, frame().width);
    addButtons(WordDataManager::WordCode.ok, WordDataManager::WordCode.cancel);
    add1LineText(text, frame().width, 370);
}
