#pragma once

#include <cstddef>
#include <cstdint>

namespace Engine {

class Object;

namespace Detail {
class TaskOnObject;

/// The current generation of each slot. A reference is valid while its own generation matches that of its slot.
inline constexpr std::uint32_t MaxObjects = 1u << 22;
extern std::uint32_t Generations[MaxObjects];

void ReleaseObject(Object& object) noexcept;
}  // namespace Detail

/// Base class of everything that lives in a scene, runs tasks or is referred to by `Ref`.
///
/// Created by `Make<T>(...)` only. Once its owner (`Own`) releases it, it is *gone*: every `Ref` to it tests false. Its
/// memory is kept until the end of the frame, and longer while a task or a `Pin` needs it, so that a member function
/// may release its own object and still finish.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool Exists() const { return Detail::Generations[slot] == generation; }

protected:
    Object();
    virtual ~Object();

    /// Called once, as soon as the object is gone. Release owned objects here, not in the destructor, which may run
    /// much later.
    virtual void OnGone() {}

    static void operator delete(void* memory) { ::operator delete(memory); }

private:
    template <class T, class... Arguments>
    friend auto Make(Arguments&&... arguments);
    template <class T>
    friend class Ref;
    friend class Pin;
    friend class Detail::TaskOnObject;
    friend void Detail::ReleaseObject(Object& object) noexcept;
    friend void ReleaseGoneObjects();

    static void* operator new(std::size_t size);

    std::uint32_t slot;
    std::uint32_t generation;
    std::uint32_t pins = 0;
    Detail::TaskOnObject* tasks = nullptr;
};

/// Keeps an object's memory from being freed. The object can still become gone.
class Pin {
public:
    explicit Pin(Object& object) : object(&object) { ++object.pins; }
    Pin(const Pin&) = delete;
    Pin& operator=(const Pin&) = delete;
    ~Pin() { --object->pins; }

private:
    Object* object;
};

/// Frees all gone objects that nothing pins any more. Called at the end of each frame.
void ReleaseGoneObjects();

}  // namespace Engine
