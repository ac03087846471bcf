#include "menu/pages/PageModel.h"

Ref<PageModel>& PageModel::current()
{
    static Ref<PageModel> model = make<PageModel>();
    return model;
}

PageModel& PageModel::getInstance()
{
    return *current();
}

void PageModel::setPageModel(Ref<PageModel> model)
{
    current()->destroy();
    current() = std::move(model);
}

void PageModel::changePage(std::string_view pageID, bool isBackPage, const Value& param)
{
    _changePage.dispatch(pageID, isBackPage, param);
}

void PageModel::destroy()
{
    _changePage.removeAll();
    Object::destroy();
}
