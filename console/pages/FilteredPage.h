#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"

#include <string>
#include <vector>

namespace Contexts::Kernel::PipkinControls {

/// Base of pages with a long list: a row above it asks for some letters, and leaves only what has them.
class FilteredPage : public Orvex::PipkinConsole::Page {
protected:
    using Row = Engine::Own<Orvex::PipkinConsole::PreferenceControl>;

    /// The row that asks.
    void AddFilter();
    /// A row of the list. It is found by its id, which becomes its title, and by the other names.
    void AddToList(const std::string& id, Row row, std::vector<std::string> names = {});

private:
    struct Entry {
        Engine::Ref<Orvex::PipkinConsole::PreferenceControl> row;
        std::vector<std::string> names;
    };

    void SetFilter(std::string value);
    bool IsMatch(const Entry& entry) const;

    std::string filter;
    std::vector<Entry> controls;
};

}  // namespace Contexts::Kernel::PipkinControls
