#pragma once

namespace Orvex {

/// Something that is to be ended by a call.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

}  // namespace Orvex
