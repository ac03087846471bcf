#include "gallery/GalleryPage.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

namespace {
void fill(Container& page)
{
    const auto& words = WordDataManager::WordCode;
    double y = 0;
    const auto add = [&](const std::string& title, std::function<void()> show) {
        page.addChild(gallery::button(title, {32, y, 576, 64}, &page, std::move(show)));
        y += 80;
    };
    add("Alert", [&] { ArdentideUtil::alert(words.yourbagarefull, {}, words.ok); });
    add("Alert with a long text", [&] {
        ArdentideUtil::alert(words.notenoughenergyuseenergybottle + " " + words.allprocesswillbedelete, {}, words.ok);
    });
    add("Alert with a foreign text", [&] { ArdentideUtil::alert("<b>Nok & Som</b> <br/> 5 < 7"); });
    add("Question", [&] {
        ArdentideUtil::confirm(words.youwanttouseenergybottle,
                               {&page, [&] { ArdentideUtil::alert(words.yourenergyrestore, {}, words.ok); }}, {},
                               words.ok, words.cancel);
    });
    add("Spinner", [&] {
        ArdentideUtil::showSpinner(words.loading);
        after(3s, &page, ArdentideUtil::hideSpinner);
    });
    add("Freeze for two seconds", [&] {
        ArdentideUtil::freeze();
        after(2s, &page, ArdentideUtil::unFreeze);
    });
}

const GalleryPage alerts("Alerts", fill);
}
