#pragma once

#include "base/Callback.h"
#include "base/Xml.h"
#include "display/Texture.h"

#include <map>

/// Loads pictures, atlases and other files in batches and keeps them by their names.
///
///     _assets->enqueue("map/cropscene/crop_scene_12.jpg");
///     _assets->load(this, [this](double progress) { if (progress == 1) show(_assets->texture("crop_scene_12")); });
///
/// The name is the file's name without folder and extension. A picture loaded in one batch with an XML list of its
/// regions gives each region under its own name. A file that can't be loaded is named in the log and is missing
/// afterwards; the batch still comes to its end.
class AssetQueue : public Object {
public:
    /// Queues a file of the game or an address. What waits already is not queued twice.
    void enqueue(const std::string& address);

    /// Loads what is queued. The function hears the progress and, exactly once and on a later frame, 1.
    void load(Object* owner, std::function<void(double)> progress);

    Ref<Texture> texture(const std::string& name) const; ///< null for a stranger
    const std::string& bytes(const std::string& name) const;

    /// Forgets one entry and frees its picture.
    void remove(const std::string& name);

    /// Forgets everything, also what is still on its way.
    void purge();
    void destroy() override;

private:
    struct Batch {
        Callback<double> progress;
        std::size_t total = 0, done = 0;
        std::map<std::string, XmlNode> atlases; ///< the lists of their regions
    };
    void take(const std::string& address, const std::shared_ptr<Batch>& batch);
    void finish(const std::shared_ptr<Batch>& batch);
    void cutRegions(const std::string& name, const XmlNode& regions);
    void put(const std::string& name, Ref<Texture> texture);

    std::vector<std::string> _queued;
    std::map<std::string, Ref<Texture>> _textures;
    std::map<std::string, std::string> _bytes;
    Ref<Object> _loads = make<Object>(); // owns what is on its way
};
