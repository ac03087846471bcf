#pragma once

#include "kit/UIViewController.h"
#include "shell/WebSheetView.h"

/// A sheet with a partner's web page, and a button below it that closes it.
class WebSheetViewController : public UIViewController {
protected:
    void loadView() override;

    virtual Ref<WebSheetView> makeSheet() = 0;
    virtual void closeHandler() = 0;

    /// Takes the page away and slides the sheet off.
    void slideOff();

    WebSheetView* sheet() const { return _sheet; }

private:
    void addCloseButton();
    Rect pagePlace(); ///< in device pixels

    Ref<WebSheetView> _sheet;
};
