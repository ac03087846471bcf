#include "display/Device.h"

Device& Device::instance()
{
    static auto* device = new Device; // outlives every listener
    return *device;
}
