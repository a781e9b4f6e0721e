#include "framework/core/ColorExtensions.h"
#include "framework/core/Cryptography.h"
#include "framework/core/Exceptions.h"
#include "framework/core/StringCaseConverter.h"

namespace Orvex::Core {
namespace {

using namespace StringCaseConverter;
using namespace Utilities::Cryptography;

TEST(StringCaseConverter, ConvertsBetweenStyles) {
    struct Case {
        std::string_view text, snake, kebab, pascal, camel, title, train, split;
    };
    const Case cases[] = {
        {"helloWorld", "hello_world", "hello-world", "HelloWorld", "helloWorld", "Helloworld", "Hello-World",
         "hello World"},
        {"HTMLParser", "html_parser", "html-parser", "HtmlParser", "hTMLParser", "Htmlparser", "Html-Parser",
         "HTML Parser"},
        {"version2Beta", "version2beta", "version-2-beta", "Version2Beta", "version2Beta", "Version2beta",
         "Version2-Beta", "version2 Beta"},
        {"hello world", "hello_world", "hello-world", "HelloWorld", "helloWorld", "Hello World", "Hello-World",
         "hello world"},
        {"user_ID", "user_id", "user-id", "UserId", "userID", "User_Id", "User-Id", "user_ ID"},
        {"HELLO_WORLD", "hello_world", "hello-world", "HelloWorld", "helloWorld", "Hello_World", "Hello-World",
         "HELL O_ WORLD"},
        {"myURL", "my_url", "my-url", "MyUrl", "myURL", "Myurl", "My-Url", "my URL"},
        {"abc123", "abc123", "abc-123", "Abc123", "abc123", "Abc123", "Abc123", "abc123"},
        {"größeÄndern", "größe_ändern", "größe-ändern", "GrößeÄndern", "größeÄndern", "Größeändern", "Größe-Ändern",
         "größe Ändern"},
        {"", "", "", "", "", "", "", ""},
    };
    for (const auto& [text, snake, kebab, pascal, camel, title, train, split] : cases) {
        EXPECT_EQ(ToSnakeCase(text), snake);
        EXPECT_EQ(ToKebabCase(text), kebab);
        EXPECT_EQ(ToPascalCase(text), pascal);
        EXPECT_EQ(ToCamelCase(text), camel);
        EXPECT_EQ(ToTitleCase(text), title);
        EXPECT_EQ(ToTrainCase(text), train);
        EXPECT_EQ(SplitCamelCase(text), split);
    }
}

TEST(StringCaseConverter, KeepsItsQuirks) {
    const std::pair<std::string, std::string_view> cases[] = {
        {ToKebabCase("  titleLabel "), "title-label-"},
        {ToSnakeCase("snake__case"), "snake__case"},
        {ToSnakeCase("_private"), "_private"},
        {ToCamelCase("_private_field"), "privateField"},
        {ToCamelCase("_private_field", true, true), "_privateField"},
        {ToCamelCase("hello world", false), "hello world"},
        {SnakeCaseToCamelCase("hello_world"), "helloWorld"},
        {SnakeCaseToCamelCase("snake__case"), "snake_Case"},
        {SnakeCaseToCamelCase("_private"), "private"},
        {SnakeCaseToCamelCase("user_ID"), "user_ID"},
        {InsertSpaceBeforeUpperCase("helloWorld"), "hello World"},
        {InsertSpaceBeforeUpperCase("ID"), "I D"},
        {InsertSpaceBeforeUpperCase("Hello World"), "Hello World"},
        {Replace("a,b,,c", ",", "-"), "a-b-c"},
        {ReplaceWhitespace("a  b\tc", "_"), "a_b_c"},
    };
    for (const auto& [result, expected] : cases) EXPECT_EQ(result, expected);
    EXPECT_TRUE(IsAllUpper("123"));
    EXPECT_FALSE(IsAllUpper("ABc"));
}

TEST(Cryptography, HashesAndEncodesText) {
    EXPECT_EQ(MD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(MD5Hash("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(MD5Hash("ä€"), MD5Hash("??"));
    const std::pair<std::string_view, std::string_view> pairs[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"Größe", "R3LDtsOfZQ=="}};
    for (const auto& [text, encoded] : pairs) {
        EXPECT_EQ(Base64Encode(text), encoded);
        EXPECT_EQ(Base64Decode(encoded), text);
    }
    EXPECT_EQ(Base64Decode(" Zm\n9v "), "foo");
    EXPECT_EQ(Base64Decode("/w=="), "\uFFFD");
    for (const char* wrong : {"Zg=", "Z===", "Zm9*", "Zg==Zg=="}) EXPECT_THROW(Base64Decode(wrong), ArgumentException);
}

TEST(ColorExtensions, ChangeColours) {
    using namespace Extensions;
    const Color color(0.5f, 0.25f, 0, 0.5f);
    EXPECT_EQ(AddRed(color, 1), Color(1.5f, 0.25f, 0, 0.5f));
    EXPECT_EQ(MultGreen(color, 2), Color(0.5f, 0.5f, 0, 0.5f));
    EXPECT_EQ(SetAlpha(color, 1), Color(0.5f, 0.25f, 0, 1));
    EXPECT_EQ(Lighter(color, 2), Color(1));
    EXPECT_EQ(Darker(color, 1), Color(0, 0, 0, 1));
    EXPECT_EQ(Darker(color, 0.5f), Color(0.25f, 0.125f, 0, 0.75f));
    EXPECT_EQ(Lighter(color, -1), color);
}

}  // namespace
}  // namespace Orvex::Core
