#pragma once

#include "base/Dispatcher.h"

/// Something that one part of the game tells the others, without knowing who reacts.
///
///     struct ChangeModuleCommand : Command {
///         explicit ChangeModuleCommand(std::string module) : module(std::move(module)) {}
///         std::string module;
///     };
///
///     bind<ChangeModuleCommand>(this, [this](ChangeModuleCommand& command) { open(command.module); });
///     make<ChangeModuleCommand>("modulelogin")->exec();
class Command : public Object {
public:
    explicit Command(bool autoComplete = true) : autoComplete(autoComplete) {}

    /// Calls, before it returns, every handler bound to exactly this class, in the order of binding.
    void exec();

    const bool autoComplete; ///< completes as soon as all handlers have returned
    bool isCompleted() const { return _isCompleted; }

    Signal<> signalComplete;
    Signal<const std::string&> signalError;

protected:
    void complete();
    void error(const std::string& message) { signalError.dispatch(message); }

private:
    bool _isCompleted = false;
};

/// Calls the function each time a command of this class is executed, as long as the owner lives. It may take the
/// command or nothing. An owner has one handler for a class; binding again replaces it and keeps its turn.
template <std::derived_from<Command> C, std::derived_from<Object> Owner, class F>
void bind(Owner* owner, F function)
{
    auto call = [function = std::move(function)](Command& command) mutable {
        if constexpr (std::is_invocable_v<F&, C&>)
            function(static_cast<C&>(command));
        else
            function();
    };
    Dispatcher::of(typeid(C)).add(owner, call);
}
template <std::derived_from<Command> C, std::derived_from<Object> Owner, class F>
void bind(Ref<Owner> owner, F function) // as exact a match as std::bind, which would bind nothing
{
    bind<C>(owner.get(), std::move(function));
}

template <std::derived_from<Command> C>
void unBind(const Object* owner)
{
    if (auto* dispatcher = Dispatcher::find(typeid(C))) dispatcher->remove(owner);
}

/// True once anything was ever bound to the class.
template <std::derived_from<Command> C>
bool systemHasCommand()
{
    return Dispatcher::find(typeid(C)) != nullptr;
}
