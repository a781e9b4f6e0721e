#pragma once

#include <string>
#include <string_view>

namespace Orvex::Core {

/// Converts identifiers and labels between naming styles. Texts are UTF-8; letters and digits are classified by
/// Unicode.
///
/// | | helloWorld | HTMLParser | user_ID |
/// |---|---|---|---|
/// | snake | hello_world | html_parser | user_id |
/// | camel | helloWorld | hTMLParser | userID |
/// | Pascal | HelloWorld | HtmlParser | UserId |
/// | kebab | hello-world | html-parser | user-id |
/// | title | Helloworld | Htmlparser | User_Id |
/// | train | Hello-World | Html-Parser | User-Id |
namespace StringCaseConverter {

std::string ToSnakeCase(std::string_view text);
std::string ToCamelCase(std::string_view text, bool removeWhitespace = true, bool preserveLeadingUnderscore = false);
std::string ToPascalCase(std::string_view text);
std::string ToKebabCase(std::string_view text);
std::string ToTitleCase(std::string_view text);
std::string ToTrainCase(std::string_view text);
std::string SnakeCaseToCamelCase(std::string_view text);

std::string SplitCamelCase(std::string_view input, std::string_view splitWith = " ");
std::string InsertCharacterBeforeUpperCase(std::string_view text, char character = ' ');
inline std::string InsertSpaceBeforeUpperCase(std::string_view text) { return InsertCharacterBeforeUpperCase(text); }
/// Replaces each run of separator characters with `newVal`, and removes those at both ends.
std::string Replace(std::string_view s, std::string_view separators, std::string_view newVal);
std::string ReplaceWhitespace(std::string_view input, std::string_view replacement);

/// Also true if there are no letters.
bool IsAllUpper(std::string_view input);
std::string FirstCharToLowerCase(std::string_view text);
std::string FirstCharToUpperCase(std::string_view text);

}  // namespace StringCaseConverter

}  // namespace Orvex::Core
