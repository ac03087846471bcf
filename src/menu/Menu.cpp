#include "menu/Menu.h"

#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/MenuPages.h"
#include "menu/pages/PageModel.h"
#include "model/Module.h"
#include "shell/MainAppViewController.h"

void addMenu()
{
    MainAppViewController::addModule(
        Module::MODULE_SETTING, [](const Value& pageID) { return make<MainSettingViewController>(pageID.toText()); });
}
