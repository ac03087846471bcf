#include "battle/screen/MessagePopup.h"
