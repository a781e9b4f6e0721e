/*
 * Manages the life of objects in two stages. `ReleaseObject` ends an object logically: it frees
 * its slot, cancels its tasks and calls `OnGone`. `ReleaseGoneObjects` later deletes the memory,
 * once nothing pins it.
 */
#include "engine/objects/Object.h"

#include "engine/frame/Log.h"
#include "engine/objects/Ref.h"
#include "engine/tasks/Coroutine.h"

#include <new>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

std::uint32_t Detail::Generations[MaxObjects];

namespace {

std::vector<std::uint32_t> freeSlots;
std::uint32_t usedSlots = 1;  // slot 0 stays unused: empty references point to it
std::vector<Object*> goneObjects;

/// The memory that `Make` has just allocated. The constructor refuses objects that lie elsewhere.
std::pair<const std::byte*, const std::byte*> newMemory;

std::uint32_t AllocateSlot() {
    if (!freeSlots.empty()) {
        const auto slot = freeSlots.back();
        freeSlots.pop_back();
        return slot;
    }
    if (usedSlots == Detail::MaxObjects) throw std::length_error("Too many objects");
    return usedSlots++;
}

void FreeSlot(std::uint32_t slot) {
    // The new count differs from the one that the old object stored, which tells it apart from the
    // slot's next user.
    ++Detail::Generations[slot];
    freeSlots.push_back(slot);
}

}  // namespace

GoneError::GoneError(std::string_view type) : std::runtime_error(std::string(type) + " is gone") {}

void* Object::operator new(std::size_t size) {
    auto* memory = static_cast<std::byte*>(::operator new(size));
    newMemory = {memory, memory + size};
    return memory;
}

Object::Object() {
    const auto* self = reinterpret_cast<const std::byte*>(this);
    // Checks a range because the `Object` part may lie at an offset within a derived object.
    // Throwing before `AllocateSlot` leaves no slot to return.
    if (self < newMemory.first || self >= newMemory.second) throw std::logic_error("Objects are made by Make only");
    slot = AllocateSlot();
    generation = Detail::Generations[slot];
}

Object::~Object() {
    if (Exists()) FreeSlot(slot);  // a derived class's constructor has thrown
}

void Detail::ReleaseObject(Object& object) noexcept {
    if (!object.Exists()) return;
    // Freed first, so that a repeated release from a task or `OnGone` returns at once.
    FreeSlot(object.slot);
    TaskOnObject::CancelAll(object.tasks);
    Log::Guard([&] { object.OnGone(); });
    goneObjects.push_back(&object);
}

void ReleaseGoneObjects() {
    std::vector<Object*> pinned;
    while (!goneObjects.empty()) {  // destructors may release further objects
        // Takes the list out first, as destructors may append to it during the loop. Pinned
        // objects wait in their own list, or the outer loop would never end.
        for (auto* object : std::exchange(goneObjects, {})) {
            if (object->pins > 0) {
                pinned.push_back(object);
            } else {
                delete object;
            }
        }
    }
    goneObjects = std::move(pinned);
}

}  // namespace Engine
