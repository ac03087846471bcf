#pragma once

#include "shell/PartnerLoginViewController.h"
#include "shell/TenlioLoginView.h"

/// The login of the partner who publishes the "asia" edition.
class TenlioLoginViewController final : public PartnerLoginViewController {
public:
    using PartnerLoginViewController::PartnerLoginViewController;

protected:
    Ref<PartnerLoginView> makeView() const override { return make<TenlioLoginView>(); }
};
