#pragma once

#include "base/Signal.h"

#include <string>
#include <typeindex>

class Command;

/// The handlers of one class of commands, in the order in which they were bound.
class Dispatcher {
public:
    /// The handlers of a class; find() gives null when nothing was ever bound to it.
    static Dispatcher& of(std::type_index command);
    static Dispatcher* find(std::type_index command);

    /// An owner is listed once: a second handler takes the place of its first. Without an owner each one counts.
    void add(Object* owner, std::function<void(Command&)> handler);
    void remove(const Object* owner);

    /// A handler that is bound during the call is called as well.
    void dispatch(Command& command);

private:
    struct Entry {
        const Object* owner;
        Callback<Command&> handler;
    };
    std::vector<Entry> _entries;
    int _dispatching = 0;
};
