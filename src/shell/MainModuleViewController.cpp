#include "shell/MainModuleViewController.h"

void MainModuleViewController::transitionIn(Completion completed, bool)
{
    if (view()) view()->alpha(0);
    fade(1, std::move(completed));
}

void MainModuleViewController::transitionOut(Completion completed, bool)
{
    fade(0, std::move(completed));
}

void MainModuleViewController::fade(double alpha, Completion completed)
{
    if (!view()) return completed();
    tween(view(), 1s).to(prop::alpha, alpha).then(this, std::move(completed));
}
