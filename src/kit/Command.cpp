#include "kit/Command.h"

void Command::exec()
{
    const Ref<Command> self = this;
    if (auto* dispatcher = Dispatcher::find(typeid(*this))) dispatcher->dispatch(*this);
    if (autoComplete) complete();
}

void Command::complete()
{
    _isCompleted = true;
    signalComplete.dispatch();
}
