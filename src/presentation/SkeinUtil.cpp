#include "presentation/SkeinUtil.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Trace.h"

void SkeinUtil::getMovieByZipFile(const std::string& url, Object* owner, Function onComplete)
{
    loadFile(settings::asset(url), owner, [url, owner, onComplete = std::move(onComplete)](LoadedFile& file) {
        if (file.error.empty()) return getMovieByZipClass(url, std::move(file.data), owner, onComplete);
        trace("ioerror[SkeinUtil getMovieByZipFile] ", file.error);
        onComplete(nullptr);
    });
}

void SkeinUtil::getMovieByZipClass(const std::string& name, std::string bytes, Object* owner, Function onComplete)
{
    MovieLibrary::load(name, std::move(bytes), owner, onComplete, [onComplete](const std::string& error) {
        trace("[SkeinUtil getMovieByZipClass] ", error);
        onComplete(nullptr);
    });
}
