#pragma once

#include "presentation/PopupBaseViewController.h"

/// Tells why the troop should change, and offers the way to its page.
class PopupOverLimitViewController final : public PopupBaseViewController {
public:
    PopupOverLimitViewController(std::string str1, std::string str2) : _str1(std::move(str1)), _str2(std::move(str2)) {}

protected:
    void loadView() override;

private:
    void gotoManagePage();

    std::string _str1, _str2;
};
