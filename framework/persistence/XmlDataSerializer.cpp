/*
 * Converts records to XML and back by way of JSON, so that the base class does the work on the
 * record itself. Write parses the base's JSON, and Append turns each value into an element. Read
 * parses the XML, WriteJson rebuilds the JSON from it, and the base reads that. An element's name
 * gives the kind of the value, its attributes the key and the content.
 */
#include "framework/persistence/XmlDataSerializer.h"

#include "framework/core/Exceptions.h"

#include <sstream>

#include <pugixml.hpp>

namespace Orvex::PersistentData::Serialization {
namespace {

using Engine::JsonKind;

// Indexed by the number of a JsonKind, so the order must follow that enum. WriteJson compares with
// the same words: renaming one only here would make records unreadable.
constexpr const char* KindNames[] = {"null", "bool", "number", "text", "list", "object"};

void Append(pugi::xml_node parent, const Engine::JsonValue& value) {
    auto node = parent.append_child(KindNames[static_cast<int>(value.Kind())]);
    if (!value.Key().empty()) node.append_attribute("name") = std::string(value.Key()).c_str();
    if (value.Kind() == JsonKind::Bool) node.append_attribute("value") = value.Bool();
    if (value.IsInteger()) {
        node.append_attribute("value") = static_cast<long long>(value.Integer());
    } else if (value.Kind() == JsonKind::Number || value.IsText()) {
        node.append_attribute("value") = std::string(value.Text()).c_str();
    }
    for (const auto& child : value) Append(node, child);
}

void WriteJson(Engine::JsonWriter& writer, const pugi::xml_node& node, int depth = 0) {
    // Checked on entry to each level, since a stored file can be nested to any depth and each
    // level of recursion uses stack.
    if (depth > Engine::JsonDocument::MaxDepth) throw ArgumentException("The record is nested too deeply");
    const std::string_view kind = node.name();
    const char* value = node.attribute("value").value();
    if (kind == "text") return writer.Value(std::string_view(value));
    if (kind == "number" || kind == "bool") return writer.RawValue(value);
    if (kind == "null") return writer.Null();
    if (kind == "list") {
        writer.BeginArray();
        for (const auto& item : node.children()) WriteJson(writer, item, depth + 1);
        return writer.EndArray();
    }
    // Loose text between elements is a node with an empty name, so it is rejected here as well.
    if (kind != "object") throw ArgumentException("A record has no <" + std::string(kind) + ">");
    writer.BeginObject();
    for (const auto& member : node.children()) {
        writer.Key(member.attribute("name").value());
        WriteJson(writer, member, depth + 1);
    }
    writer.EndObject();
}

}  // namespace

std::string XmlDataSerializer::Write(const WriteCallback& write) const {
    pugi::xml_document document;
    // The base class is named because a plain Write would call this override again. The temporary
    // document lives until the end of the statement, which is as long as Append reads from it.
    Append(document, Engine::JsonDocument(JsonDataSerializer::Write(write)).Root());
    std::ostringstream text;
    document.save(text, "  ");
    return text.str();
}

bool XmlDataSerializer::Read(std::string_view bytes, std::string_view type, const ReadCallback& read) const {
    pugi::xml_document document;  // the parser doesn't expand entities declared in the file or elsewhere
    const auto result = document.load_buffer(bytes.data(), bytes.size());
    // Comes before the general check, which would throw: a file without any element, such as an
    // empty one, is reported as holding no record.
    if (result.status == pugi::status_no_document_element) return false;
    if (!result) throw ArgumentException(std::string(type) + " is no XML: " + result.description());
    Engine::JsonWriter json(false);
    WriteJson(json, document.document_element());
    return JsonDataSerializer::Read(json.Text(), type, read);
}

}  // namespace Orvex::PersistentData::Serialization
