#pragma once

namespace Orvex {

/// Interface of objects that must be disposed explicitly.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

}  // namespace Orvex
