#pragma once

#include "kit/UIStageText.h"
#include "menu/pages/TitledPageViewController.h"

/// A page on which the player types a short code that brings something.
class CodePageViewController : public TitledPageViewController {
protected:
    void loadView() override;

    virtual std::string prompt() const = 0;
    virtual void submit(const std::string& code) = 0;

    /// Shows a message. Afterwards the player can correct the code, or the page ends when it was taken.
    void say(const std::string& text);
    void sayAndLeave(const std::string& text);

private:
    Ref<UIStageText> _field;
};

/// Names the player who has brought this one into the game.
class RefererIDPageViewController final : public CodePageViewController {
protected:
    std::string title() const override;
    std::string prompt() const override;
    void submit(const std::string& refererID) override;
};

/// Redeems a promotion code.
class RedeemCodePageViewController final : public CodePageViewController {
protected:
    std::string title() const override;
    std::string prompt() const override;
    void submit(const std::string& serialCode) override;
};
