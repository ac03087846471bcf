#include "battle/screen/ActiveSkillPopup.h"

ActiveSkillPopup::ActiveSkillPopup(const ActiveSkill& activeSkill, int cardDataID, Callback<> okFunction) {}
