#pragma once

#include <cstddef>
#include <cstdint>

namespace Engine {

class Object;

namespace Detail {
class TaskOnObject;

/// For each place: the generation of the object that lives there. A reference is good while its own number matches.
inline constexpr std::uint32_t MostObjects = 1u << 22;
extern std::uint32_t Generations[MostObjects];

void LetGo(Object& object) noexcept;
}  // namespace Detail

/// Base of everything that scenes hold, that tasks run on or that others refer to.
///
/// Made by `Make<T>(...)` only. Its owner (`Own`) lets go of it; from then on it is *gone*: every `Ref` to it tests
/// false. Its memory stays to the end of the frame, and longer while a task stands on it, so that a function may drop
/// its own object and still finish.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool Exists() const { return Detail::Generations[slot] == generation; }

protected:
    Object();
    virtual ~Object();

    /// Runs once, right after the object is gone. Let go of what it owns here, not in the destructor, which may come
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
    friend void Detail::LetGo(Object& object) noexcept;
    friend void ReleaseGoneObjects();

    static void* operator new(std::size_t size);

    std::uint32_t slot;
    std::uint32_t generation;
    std::uint32_t pins = 0;
    Detail::TaskOnObject* tasks = nullptr;
};

/// Keeps an object's memory (not its existence) while something still stands on it.
class Pin {
public:
    explicit Pin(Object& object) : object(&object) { ++object.pins; }
    Pin(const Pin&) = delete;
    Pin& operator=(const Pin&) = delete;
    ~Pin() { --object->pins; }

private:
    Object* object;
};

/// The frame's last step: frees the memory of gone objects on which nothing stands any more.
void ReleaseGoneObjects();

}  // namespace Engine
