/*
 * Gives a page a list of rows that can be narrowed by a text. AddToList records each row with its
 * names, and SetFilter, called from the filter row or its popup, shows or hides the recorded rows.
 */
#include "console/pages/FilteredPage.h"

#include "console/controls/New.h"
#include "console/overlays/InputFieldPopup.h"
#include "console/shell/Pipkin.h"

#include <algorithm>

#include <boost/algorithm/string.hpp>

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;

void FilteredPage::AddFilter() {
    AddControl(New<PreferenceControl>()
                   .WithTitle([this] { return "Filter: " + boost::to_upper_copy(filter); })
                   .WithTitleTextStyle(TextStyle::Primary)
                   .WithAction(New<ButtonControl>().WithText("Clear").OnClicked([this] { SetFilter(""); }))
                   .OnClicked([this] {
                       auto popup = New<TextFieldPopup>().WithTitle("Filter:").WithValue(filter);
                       // Captures a plain pointer, taken before the popup is moved away below. The
                       // popup owns this signal, so the handler needn't own the popup.
                       popup->Confirmed().Subscribe(this, [this, popup = popup.Get()] { SetFilter(popup->Value()); });
                       Pipkin::Singleton()->ShowOverlay(std::move(popup));
                   }));
}

void FilteredPage::AddToList(const std::string& id, Row row, std::vector<std::string> names) {
    // An id such as "a/b" is shown on two lines, but is matched as written.
    row->SetTitle(boost::replace_all_copy(id, "/", "\n"));
    names.push_back(id);
    controls.push_back({&AddControl(std::move(row)), std::move(names)});
}

void FilteredPage::SetFilter(std::string value) {
    filter = std::move(value);
    for (const auto& entry : controls) entry.row->SetDisplay(IsMatch(entry));
}

bool FilteredPage::IsMatch(const Entry& entry) const {
    // Ignores case, and one matching name is enough. An empty filter is contained in any name, so
    // it shows all rows.
    return std::ranges::any_of(entry.names, [this](const auto& name) { return boost::icontains(name, filter); });
}

}  // namespace Contexts::Kernel::PipkinControls
