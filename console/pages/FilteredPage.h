#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"

#include <string>
#include <vector>

namespace Contexts::Kernel::PipkinControls {

/// Base of pages with a long list. A row above the list asks for a text and hides the rows that don't match.
class FilteredPage : public Orvex::PipkinConsole::Page {
protected:
    using Row = Engine::Own<Orvex::PipkinConsole::PreferenceControl>;

    /// Adds the row that asks for the filter text.
    void AddFilter();
    /// Adds a row to the list. The filter compares its id, which becomes its title, and the other names.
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
