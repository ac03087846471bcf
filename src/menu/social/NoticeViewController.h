/*
 * Gives the web sheet its address, and slides it off when it is closed.
 */
#pragma once

#include "shell/WebSheetViewController.h"

/// The server's page of notices.
class NoticeViewController final : public WebSheetViewController {
protected:
    void loadView() override;
    Ref<WebSheetView> makeSheet() override;
    void closeHandler() override { slideOff(); }
};
