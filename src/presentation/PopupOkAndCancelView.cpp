#include "presentation/PopupOkAndCancelView.h"

#include "model/WordDataManager.h"

void PopupOkAndCancelView::init(double, double height, const std::string& text)
{
    addBg(height, frame().width, {}, BG9Slide::DOWN, false)->initWithQuad(int(height));
    addButtons(WordDataManager::WordCode.ok, WordDataManager::WordCode.cancel);
    add1LineText(text, frame().width, 370 + (height - 150) / 2);
}
