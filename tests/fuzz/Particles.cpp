#include "display/ParticleSystem.h"

#include <stdexcept>

/// What is read as a particle file can also be shown.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size)
{
    try {
        const auto emitter = ParticleEmitter::parse({data, size});
        const auto particles = make<ParticleSystem>(emitter, Texture::fromBitmap(Bitmap(2, 2)));
        particles->start(1s);
        for (int frame = 0; frame < 10; ++frame) particles->advance(0.1);
    }
    catch (const std::runtime_error&) {
    }
    AnimationClock::stage().clear();
    Object::reap();
    return 0;
}
