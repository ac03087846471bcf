#include "presentation/RunningNumber.h"

#include "base/Number.h"
#include "base/Text.h"
#include "display/Stage.h"
#include "kit/StringUtils.h"

RunningNumber::RunningNumber(double width, double height, int number, double initSize, const std::string& initStyle,
                             bool haveComma, std::string prefix, std::string suffix) :
    TextField(width, height, "", initStyle, initSize, 0xFFFFFF),
    targetNumber(number), currentNumber(number), prefix(std::move(prefix)), suffix(std::move(suffix)),
    haveComma(haveComma)
{
    show();
}

void RunningNumber::setNumber(int num, bool animated)
{
    targetNumber = num;
    if (!animated) {
        _frames.cut();
        currentNumber = num;
        show();
    }
    else if (!_frames && currentNumber != num) {
        _frames = Stage::native()->eachFrame().add(this, [this] { count(); });
    }
}

void RunningNumber::count()
{
    currentNumber += (targetNumber - currentNumber) * 0.3;
    if (std::abs(targetNumber - currentNumber) < 0.3) currentNumber = targetNumber;
    show();
    if (currentNumber == targetNumber) _frames.cut();
}

void RunningNumber::show()
{
    const auto number = std::int64_t(roundHalfUp(currentNumber));
    text(str(prefix, haveComma ? StringUtils::moneyFormat(number) : std::to_string(number), suffix));
}
