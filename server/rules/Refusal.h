#pragma once

#include <string_view>

/// Why the server does not do what it was asked for. Thrown; whatever was done until then is undone.
struct Refusal {
    int code;
    std::string_view en; ///< as the player reads it
    std::string_view th;
};

namespace refusals {
/// The one code that ends a login.
inline constexpr Refusal signedOut{200, "Please login to continue.", "กรุณาเข้าสู่ระบบเพื่อเล่นต่อ"};
inline constexpr Refusal banned{200, "This account has been suspended.", "บัญชีนี้ถูกระงับการใช้งาน"};

inline constexpr Refusal malformed{300, "This request cannot be read.", "คำขอไม่ถูกต้อง"};
inline constexpr Refusal notAllowed{301, "Only game masters may do this.", "เฉพาะผู้ดูแลเกมเท่านั้น"};
inline constexpr Refusal noCharacter{302, "Please choose a name and an element first.", "กรุณาตั้งชื่อและเลือกธาตุก่อน"};
inline constexpr Refusal hasCharacter{303, "You already have a name and an element.", "คุณมีชื่อและธาตุอยู่แล้ว"};
inline constexpr Refusal badName{304, "A name has 3 to 12 letters, digits or _.",
                                 "ชื่อต้องเป็นตัวอักษรอังกฤษ ตัวเลข หรือ _ จำนวน 3 ถึง 12 ตัว"};
inline constexpr Refusal failed{305, "Server Error, please try again.", "เซิร์ฟเวอร์ขัดข้อง กรุณาลองใหม่อีกครั้ง"};
inline constexpr Refusal otherKey{306, "Your game's cipher.key is not the one of this server.",
                                  "ไฟล์ cipher.key ของเกมไม่ตรงกับเซิร์ฟเวอร์นี้"};
inline constexpr Refusal tooFast{307, "Please wait a moment.", "กรุณารอสักครู่"};
inline constexpr Refusal otherTables{308, "Your game and this server know different cards. Update both.",
                                     "เกมของคุณกับเซิร์ฟเวอร์นี้มีการ์ดไม่ตรงกัน กรุณาอัปเดตทั้งสอง"};

inline constexpr Refusal wrongCaptcha{310, "The letters don't match the picture.", "ตัวอักษรไม่ตรงกับภาพ"};
inline constexpr Refusal wrongLogin{311, "The e-mail or the password is wrong.", "อีเมลหรือรหัสผ่านไม่ถูกต้อง"};
inline constexpr Refusal emailTaken{312, "This e-mail is already registered.", "อีเมลนี้สมัครสมาชิกแล้ว"};
inline constexpr Refusal badEmail{313, "This is not an e-mail address.", "รูปแบบอีเมลไม่ถูกต้อง"};
inline constexpr Refusal noSocialLogin{314, "This server knows no social network.", "เซิร์ฟเวอร์นี้ไม่รองรับเครือข่ายสังคม"};
inline constexpr Refusal staleLogin{315, "This login is no longer valid. Please log in again.",
                                    "การเข้าสู่ระบบหมดอายุแล้ว กรุณาเข้าสู่ระบบใหม่"};

/// The game compares this text, in whatever language.
inline constexpr Refusal notEnoughEnergy{320, "Not enough energy.", "Not enough energy."};
inline constexpr Refusal notEnoughGems{321, "Not enough gems.", "เจมไม่พอ"};
inline constexpr Refusal notEnoughCoins{322, "Not enough gold.", "เหรียญทองไม่พอ"};
inline constexpr Refusal noBottle{323, "You have no bottle left.", "คุณไม่มีขวดเหลือแล้ว"};
inline constexpr Refusal bagFull{324, "Your bag is full.", "กระเป๋าของคุณเต็ม"};
inline constexpr Refusal bagLargest{325, "Your bag cannot grow any further.", "ไม่สามารถขยายกระเป๋าได้อีก"};
inline constexpr Refusal drawnToday{326, "One free draw a day. Come back tomorrow!", "อัญเชิญฟรีได้วันละครั้ง พรุ่งนี้มาใหม่นะ!"};

inline constexpr Refusal noSuchCard{330, "This card is not yours.", "การ์ดใบนี้ไม่ใช่ของคุณ"};
inline constexpr Refusal cardInTroop{331, "This card is in your troop.", "การ์ดใบนี้อยู่ในทีมของคุณ"};
inline constexpr Refusal wrongMaterials{332, "These are not the right cards.", "การ์ดที่เลือกไม่ถูกต้อง"};
inline constexpr Refusal cannotEvolve{333, "This card cannot evolve yet.", "การ์ดใบนี้ยังวิวัฒนาการไม่ได้"};
inline constexpr Refusal noLeader{334, "Your troop needs a leader.", "ทีมต้องมีหัวหน้า"};
inline constexpr Refusal troopTooDear{335, "Your troop is over its cost limit.", "Cost ของทีมเกินกำหนด"};

inline constexpr Refusal levelLocked{340, "This quest is not open yet.", "เควสต์นี้ยังไม่เปิด"};
inline constexpr Refusal noSuchBattle{341, "This battle is over.", "การต่อสู้นี้จบไปแล้ว"};
inline constexpr Refusal noRevival{342, "Nobody can be revived in this quest.", "เควสต์นี้ชุบชีวิตไม่ได้"};

inline constexpr Refusal noSuchPlayer{350, "There is no such player.", "ไม่พบผู้เล่นนี้"};
inline constexpr Refusal yourself{351, "This is you.", "นี่คือตัวคุณเอง"};
inline constexpr Refusal alreadyFriends{352, "You are already friends.", "คุณเป็นเพื่อนกันอยู่แล้ว"};
inline constexpr Refusal notFriends{353, "You are not friends.", "คุณไม่ได้เป็นเพื่อนกัน"};
inline constexpr Refusal noSuchGift{354, "This gift is already open.", "ของขวัญนี้ถูกเปิดไปแล้ว"};
inline constexpr Refusal hasReferrer{355, "You have already named a friend.", "คุณได้ระบุผู้แนะนำไปแล้ว"};
inline constexpr Refusal wrongCode{356, "This code is not valid.", "โค้ดนี้ไม่ถูกต้อง"};
inline constexpr Refusal usedCode{357, "You have already used this code.", "คุณใช้โค้ดนี้ไปแล้ว"};

inline constexpr Refusal badReceipt{360, "The store does not know this purchase.", "ไม่พบรายการซื้อนี้"};
inline constexpr Refusal noPayment{361, "No payment is waiting.", "ไม่มีรายการที่รอชำระเงิน"};

inline constexpr Refusal roomGone{370, "This room is not available.", "ห้องนี้ไม่พร้อมใช้งาน"};
inline constexpr Refusal wrongPassword{371, "Wrong password.", "รหัสผ่านไม่ถูกต้อง"};
inline constexpr Refusal notYourTurn{372, "It is not your turn.", "ยังไม่ถึงตาของคุณ"};
inline constexpr Refusal tooYoungForDuels{373, "Duels open at level 5.", "การดวลเปิดเมื่อถึงเลเวล 5"};
}
