#pragma once

#include "api/ChatAPI.h"
#include "kit/UIScrollView.h"
#include "kit/UIStageText.h"
#include "presentation/TouchComposerWithSound.h"

/// What two friends have said, the latest on top.
class ChatScrollPageView final : public UIScrollView {
public:
    /// Shows these lines in place of those before. Who reads further down goes on reading there.
    void show(const std::vector<ChatData>& lines);
    void clearChat();

private:
    void addText(const std::string& message, const std::string& name, bool isOwn, const std::string& timeDiff);

    int _index = 0; ///< lines so far
    std::string _latest;
};

/// A line to write in, and what was said below it.
class ChatPageView final : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Empties the field and puts the keyboard away, unless the line was sent with the enter key.
    void resetStageTest();

    Ref<UIStageText> chatField;
    Ref<TouchComposer> sendTouch;
    const Ref<ChatScrollPageView> lines = make<ChatScrollPageView>();

private:
    bool _writesOn = false;
};
