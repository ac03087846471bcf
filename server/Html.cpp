#include "server/Html.h"

#include "server/Element.h"

namespace {
constexpr std::string_view style = R"(
:root { color-scheme: dark }
* { box-sizing: border-box }
body { margin: 0; min-height: 100vh; color: #f3e9d2; font: 17px/1.5 Lato, Loma, sans-serif;
  background: radial-gradient(circle at 50% 0, #34406a, #171b30 70%) fixed }
header { height: 150px; background-size: cover; background-position: 50% 60%; border-bottom: 2px solid #c9a04f;
  box-shadow: 0 6px 24px #0009 }
main { max-width: 600px; margin: -34px auto 0; padding: 0 16px 30px }
h1 { margin: 0 auto 20px; width: fit-content; max-width: 100%; padding: 10px 34px; text-align: center; color: #ffe9a8;
  font: bold 26px/1.2 Quattrocento, "Trajan Pro", Norasi, serif; text-shadow: 0 2px 3px #000;
  background: linear-gradient(#8c2f2a, #541512); border: 2px solid #d9b25f; border-radius: 10px; box-shadow: 0 4px 12px #000a }
h2 { margin: 0 0 6px; color: #f4cf7a; font: bold 20px/1.3 Quattrocento, Norasi, serif }
section { margin: 0 0 16px; padding: 16px 18px; background: linear-gradient(#2c3350ee, #1d2239ee);
  border: 1px solid #a9853f; border-radius: 10px; box-shadow: inset 0 1px #ffffff22, 0 3px 10px #0007 }
p { margin: 0 0 8px }
label { display: block; margin: 10px 0 }
input:not([type=radio]) { display: block; width: 100%; margin-top: 4px; padding: 10px 12px; font: inherit; color: #fff;
  background: #0d1020; border: 1px solid #a9853f; border-radius: 6px }
button { display: block; width: 100%; margin-top: 14px; padding: 12px; font: bold 19px Lato, Loma, sans-serif; color: #fff;
  text-shadow: 0 1px 2px #000; background: linear-gradient(#d8574a, #8a1f18); border: 2px solid #e5c274;
  border-radius: 9px; box-shadow: 0 3px 8px #0008; cursor: pointer }
button:active { transform: translateY(1px); filter: brightness(.85) }
.packs { display: grid; grid-template-columns: repeat(3, 1fr); gap: 10px }
.packs label { margin: 0; padding: 12px 4px; text-align: center; background: #0d1020; border: 1px solid #a9853f; border-radius: 8px }
.packs label:has(:checked) { background: #5a2320; border-color: #ffe9a8 }
.warning { color: #ffb0a0 }
img { display: block; margin: 10px auto; border-radius: 6px; max-width: 100% }
)";
}

Response htmlPage(std::string_view title, std::string_view content, int scene)
{
    return {str("<!DOCTYPE html><html><head><meta charset=\"utf-8\">"
                "<meta name=\"viewport\" content=\"width=device-width\"><title>",
                escaped(title), "</title><style>", style, "</style></head><body><header style=\"background-image:url(",
                "/pictures/scene/scene_", scene, ".jpg)\"></header><main><h1>", escaped(title), "</h1>", content,
                "</main></body></html>")};
}
