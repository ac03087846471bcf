#include "base/DataError.h"
#include "base/Number.h"
#include "base/Text.h"
#include "base/Xml.h"
#include "display/ParticleSystem.h"

#include <map>

// <particles type="gravity" maximum="80" duration="-1" source="one" destination="one">
//     <lifespan value="0.8" variance="0.2"/>
//     <gravity x="0" y="-46"/>
//     <startColour red="1" green="0.6" blue="0.2" alpha="1" alphaVariance="0.3"/>
// </particles>

namespace {
double readNumber(const XmlNode& element, const char* attribute, double fallback)
{
    return element.hasAttribute(attribute) ? toNumber(element.attribute(attribute)) : fallback;
}

void read(const XmlNode& element, Varying& varying)
{
    varying.value = readNumber(element, "value", varying.value);
    varying.variance = readNumber(element, "variance", varying.variance);
}

void read(const XmlNode& element, std::array<Varying, 4>& colour)
{
    const char* const channels[] = {"red", "green", "blue", "alpha"};
    for (int i = 0; i < 4; ++i) {
        colour[i].value = readNumber(element, channels[i], colour[i].value);
        colour[i].variance = readNumber(element, (std::string(channels[i]) + "Variance").c_str(), colour[i].variance);
    }
}

BlendMode::Factor factor(const XmlNode& root, const char* attribute, BlendMode::Factor fallback,
                         std::string_view source)
{
    static const std::map<std::string, BlendMode::Factor> names{
        {"zero", BlendMode::zero},
        {"one", BlendMode::one},
        {"sourceColour", BlendMode::sourceColour},
        {"oneMinusSourceColour", BlendMode::oneMinusSourceColour},
        {"sourceAlpha", BlendMode::sourceAlpha},
        {"oneMinusSourceAlpha", BlendMode::oneMinusSourceAlpha},
        {"destinationAlpha", BlendMode::destinationAlpha},
        {"oneMinusDestinationAlpha", BlendMode::oneMinusDestinationAlpha},
        {"destinationColour", BlendMode::destinationColour},
        {"oneMinusDestinationColour", BlendMode::oneMinusDestinationColour}};
    if (!root.hasAttribute(attribute)) return fallback;
    const auto found = names.find(root.attribute(attribute));
    if (found == names.end()) throw DataError(source, str("unknown blend factor ", root.attribute(attribute)));
    return found->second;
}
}

ParticleEmitter ParticleEmitter::parse(std::string_view xml, std::string_view source)
{
    const XmlNode root = parseXml(xml, source);
    if (root.name() != "particles") throw DataError(source, "not a particle file: its root is " + root.name());
    ParticleEmitter emitter;

    const std::map<std::string, Varying*> values{{"lifespan", &emitter.lifespan},
                                                 {"sourceX", &emitter.sourceX},
                                                 {"sourceY", &emitter.sourceY},
                                                 {"angle", &emitter.angle},
                                                 {"speed", &emitter.speed},
                                                 {"startSize", &emitter.startSize},
                                                 {"endSize", &emitter.endSize},
                                                 {"startRotation", &emitter.startRotation},
                                                 {"endRotation", &emitter.endRotation},
                                                 {"radialAcceleration", &emitter.radialAcceleration},
                                                 {"tangentialAcceleration", &emitter.tangentialAcceleration},
                                                 {"maxRadius", &emitter.maxRadius},
                                                 {"minRadius", &emitter.minRadius},
                                                 {"rotatePerSecond", &emitter.rotatePerSecond}};

    emitter.type = root.attribute("type") == "radial" ? radial : gravity;
    emitter.maxParticles = std::clamp(toInt(root.attribute("maximum")), 0, 10000);
    emitter.duration = readNumber(root, "duration", -1);
    emitter.blend = {factor(root, "source", blend::add.source, source),
                     factor(root, "destination", blend::add.destination, source)};
    for (const XmlNode& element : root.children()) {
        const std::string name = element.name();
        if (const auto value = values.find(name); value != values.end()) {
            read(element, *value->second);
        }
        else if (name == "gravity") {
            emitter.gravityX = readNumber(element, "x", 0);
            emitter.gravityY = readNumber(element, "y", 0);
        }
        else if (name == "startColour" || name == "endColour") {
            read(element, name == "startColour" ? emitter.startColour : emitter.endColour);
        }
        else {
            throw DataError(source, "unknown element " + name);
        }
    }
    return emitter;
}
