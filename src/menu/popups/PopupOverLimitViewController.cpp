#include "menu/popups/PopupOverLimitViewController.h"

#include "menu/pages/PageModel.h"
#include "menu/popups/PopupOverLimitView.h"

void PopupOverLimitViewController::loadView()
{
    auto* const popup = fillScreen<PopupOverLimitView>();
    popup->add1LineText(_str1 + " " + _str2, popup->frame().width, 377);
    popup->okTouch->clickNext(this, [this] { gotoManagePage(); });
    popup->cancelTouch->clickNext(this, [this] { close(); });
}

void PopupOverLimitViewController::gotoManagePage()
{
    close();
    PageModel::getInstance().changePage(PageModel::PAGE_MANAGE_TROOP);
}
