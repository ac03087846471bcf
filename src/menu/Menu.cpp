#include "menu/Menu.h"

#include "menu/hub/MainSettingViewController.h"
#include "menu/hub/MenuPages.h"
#include "menu/hub/PageModel.h"
#include "model/Module.h"
#include "shell/MainAppViewController.h"

void addMenu()
{
    MainAppViewController::addModule(
        Module::MODULE_SETTING, [](const Value& pageID) { return make<MainSettingViewController>(pageID.toText()); });
}
