#pragma once

#include "api/WallPost.h"
#include "kit/UIViewController.h"
#include "presentation/ButtonLabel.h"

/// Posts something on the player's wall at the social network, after a question. Only players who have signed in
/// through that network see the button.
class ShareButton final : public ButtonLabel {
public:
    using MakePost = Ref<WallPost> (*)();
    ShareButton(UIViewController& page, MakePost makePost);
};
