#include "kit/InputHold.h"

#include "base/Text.h"
#include "base/Timer.h"

InputHold::InputHold(const std::string& reason, Reach reach) :
    _game(Stage::game()), _native(reach == everything ? Stage::native() : nullptr)
{
    static int count = 0;
    _name = str(reason, " ", ++count);
    for (Stage* stage : {_game.get(), _native.get()})
        if (stage) stage->gate().hold(_name);
}

InputHold::~InputHold()
{
    for (Stage* stage : {_game.get(), _native.get()})
        if (stage) stage->gate().lift(_name);
}

std::function<void()> InputHold::until(std::function<void()> function)
{
    return [hold = std::make_shared<InputHold>("movement", game), function = std::move(function)] { function(); };
}

void InputHold::skipSecondClick(Object* owner)
{
    after(400ms, owner, until([] {}));
}
