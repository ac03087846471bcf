#pragma once

#include "shell/PartnerLoginViewController.h"
#include "shell/VKDLoginView.h"

/// The login of the partner who publishes the "cambodia" edition.
class VKDLoginViewController final : public PartnerLoginViewController {
public:
    using PartnerLoginViewController::PartnerLoginViewController;

protected:
    Ref<PartnerLoginView> makeView() const override { return make<VKDLoginView>(); }
};
