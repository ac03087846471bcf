#pragma once

#include "display/TextField.h"

/// A number that counts to each new value in a few frames instead of jumping.
class RunningNumber : public TextField {
public:
    RunningNumber(double width, double height, int number, double initSize = 22,
                  const std::string& initStyle = "Futura", bool haveComma = false, std::string prefix = {},
                  std::string suffix = {});

    void setNumber(int num, bool animated = true);

private:
    void count();
    void show();

    int targetNumber;
    double currentNumber;
    std::string prefix, suffix;
    bool haveComma;
    Callback<double> _frames;
};
