/*
 * Moves values between objects and JSON text by walking run-time descriptions of their types, so
 * there is no code for single classes here. For reading, the text first becomes a document; a
 * reader then goes down the document and the type side by side, fills the value in place and
 * gathers a message for what it can't use. The path of the current member and the messages live in
 * the reader, which serves one text. Writing walks the type in the same way and appends to one
 * string. The functions for reading differ in what becomes of the messages: logged, raised
 * together or returned.
 */
#include "engine/io/json.h"

#include <algorithm>
#include <cmath>

#include "engine/core/error.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/core/twins.h"
#include "engine/core/whole_part.h"
#include "engine/io/json_document.h"

namespace engine {

namespace {

using Kind = ValueType::Kind;

// WriteRecord spells this name out itself, so the two must change together.
constexpr std::string_view classMember = "$type";

// "MatchGame.Common.CandyTile" in files is MatchGame::Common::CandyTile here.
const TypeInfo* FindClass(std::string_view name)
{
    return TypeInfo::Find(Replace(name, ".", "::"));
}

// Gives a number only if nothing is lost: true is 1 and 5.0 is 5, but 5.5, 1e19 and whatever is no
// number give nothing. NAN stands for the last, as it equals nothing, not even its own whole part.
std::optional<int64_t> WholeNumber(const JsonDocument& json)
{
    if (json.is_boolean()) return json.get<bool>();
    // This must come before the next test, which is also true for unsigned numbers and would wrap
    // the large ones to negative ones.
    if (json.is_number_unsigned() && json.get<uint64_t>() > INT64_MAX) return std::nullopt;
    if (json.is_number_integer()) return json.get<int64_t>();
    double real = json.is_number() ? json.get<double>() : NAN;
    bool isWhole = real == std::trunc(real) && std::abs(real) < 9e18;
    return isWhole ? std::optional(static_cast<int64_t>(real)) : std::nullopt;
}

// Finds the limits of the field by trying, since the type only tells whether a number fits. The
// range is halved until Set agrees: 300 for a field of 0 to 255 is refused until bits is 8, where
// it is clamped to 255. A negative number for an unsigned field is still -1 in the last round, so
// it ends as the 0 below the loop.
void SetNearest(const WholeType& type, void* value, double number)
{
    auto whole = WholePart<int64_t>(number);
    for (int bits = 63; bits >= 0; --bits) { // every kind of whole number ends at a power of two
        int64_t greatest = INT64_MAX >> (63 - bits);
        if (type.Set(value, std::clamp(whole, -greatest - 1, greatest))) return;
    }
    type.Set(value, 0);
}

class JsonReader
{
public:
    explicit JsonReader(const void* fresh = nullptr) : m_fresh(fresh) {}

    std::vector<std::string> problems;

    void Fill(const JsonDocument& json, const ValueType& type, void* value)
    {
        // Optional values come before the test for null, because null empties them, while any
        // other field keeps its value.
        if (type.kind == Kind::Optional) return FillOptional(json, static_cast<const OptionalType&>(type), value);
        if (json.is_null()) return;
        switch (type.kind) {
        case Kind::List: return FillList(json, static_cast<const ListType&>(type), value);
        case Kind::Map: return FillMap(json, static_cast<const MapType&>(type), value);
        case Kind::Record: return FillRecord(json, static_cast<const RecordType&>(type).Info(), value);
        case Kind::Bool:
        case Kind::Whole:
        case Kind::Enum: return FillWhole(json, static_cast<const WholeType&>(type), value);
        case Kind::Real:
            if (json.is_number()) return static_cast<const RealType&>(type).Set(value, json.get<double>());
            break;
        case Kind::Text:
            // A text field takes numbers and booleans as they would be written, so 12 becomes
            // "12".
            if (json.is_number() || json.is_boolean()) return static_cast<void>(type.FromText(value, json.dump()));
            break;
        default: break;
        }
        // Strings for real numbers, texts and the kinds not named above end here, and so does
        // whatever has the wrong kind for its field.
        if (!json.is_string() || !type.FromText(value, json.get_ref<const std::string&>())) Refuse(json, type);
    }

private:
    void Problem(const std::string& message)
    {
        problems.push_back(message + " at " + (m_path.empty() ? "the top" : m_path));
    }
    // Quotes the value if it is short. Beyond 40 bytes only its kind is told, so that a large
    // object doesn't fill the message.
    void Refuse(const JsonDocument& json, const ValueType& type)
    {
        std::string text = WriteJson(json);
        if (text.size() > 40) text = json.type_name();
        Problem(text + " is no " + std::string(type.name));
    }

    // Goes one level down. The path grows by the name, as in ".items[2].count", and is cut back to
    // its old length afterwards, so that the next member starts from the same place. FillRecord
    // also takes an empty path as the sign that it is at the top.
    void FillPart(const JsonDocument& json, const ValueType& type, void* value, std::string_view name)
    {
        size_t length = m_path.size();
        m_path += name;
        Fill(json, type, value);
        m_path.resize(length);
    }

    // Takes a number or a string, and an enum may be given by either. For a bool any whole number
    // but 0 counts as true.
    void FillWhole(const JsonDocument& json, const WholeType& type, void* value)
    {
        if (json.is_string()) {
            auto& text = json.get_ref<const std::string&>();
            if (type.FromText(value, text)) return;
            return type.Names() ? Problem("Cannot find enum name " + text) : Refuse(json, type);
        }
        auto number = WholeNumber(json);
        if (number && type.kind == Kind::Bool) number = *number != 0;
        if (number && type.Set(value, *number)) return;
        Refuse(json, type);
        // Only whole numbers of saved records are brought near, at any depth, and the message
        // above is kept all the same: 2.7 is reported and becomes 2. Bools and enums have no
        // useful nearest value and stay as they are.
        if (m_fresh && type.kind == Kind::Whole && json.is_number()) SetNearest(type, value, json.get<double>());
    }

    // Fills what an optional value or a pointer holds and makes it first where there is none. A
    // "$type" that names another class than the declared one always leads to a new object, even if
    // one is there already.
    void FillOptional(const JsonDocument& json, const OptionalType& type, void* value)
    {
        if (json.is_null()) return type.Clear(value);
        const TypeInfo* exactly = nullptr;
        if (type.Inner().kind == Kind::Record && json.is_object() && json.contains(classMember)) {
            auto& declared = static_cast<const RecordType&>(type.Inner()).Info();
            exactly = ClassOf(json[classMember], declared);
            // ClassOf has reported it, and the old value stays.
            if (!exactly) return;
            // The declared class needs no special treatment, so an object that is already there
            // can be kept and filled.
            if (exactly == &declared) exactly = nullptr;
        }
        // What the record was made with stays where the text says nothing.
        void* inner = exactly ? nullptr : type.Get(value);
        if (!inner) inner = type.Make(value, exactly);
        if (!inner) return Problem(std::string(type.name) + " needs a \"$type\"");
        // The exact class must be passed on here: by the declared type, the members that only the
        // derived class has would count as unknown.
        if (exactly)
            FillRecord(json, *exactly, inner);
        else
            Fill(json, type.Inner(), inner);
    }

    const TypeInfo* ClassOf(const JsonDocument& name, const TypeInfo& declared)
    {
        std::string text = name.is_string() ? name.get<std::string>() : WriteJson(name);
        const TypeInfo* found = FindClass(text);
        // A class must derive from the declared one and be one that can be made. The declared one
        // passes even if it can't be made, since the field may hold an object already.
        if (found && found->IsA(declared) && (found->make || found == &declared)) return found;
        Problem("there is no " + std::string(declared.shortName) + " of class " + text);
        return nullptr;
    }

    void FillList(const JsonDocument& json, const ListType& type, void* value)
    {
        if (!json.is_array()) return Refuse(json, type);
        // A list in the text replaces the old elements rather than adding to them. This comes
        // after the test above, so a value of the wrong kind leaves the old list alone.
        type.Clear(value);
        for (size_t i = 0; i < json.size(); ++i) {
            // The element is filled before the next one is added, so its address isn't needed any
            // longer than that. A null or refused element stays in the list as it was added, which
            // keeps the indices equal to those in the text.
            FillPart(json[i], type.Inner(), type.Add(value), "[" + std::to_string(i) + "]");
        }
    }

    void FillMap(const JsonDocument& json, const MapType& type, void* value)
    {
        if (!json.is_object()) return Refuse(json, type);
        type.Clear(value);
        for (auto& [key, member] : json.items()) {
            // The key arrives as text and has to fit the key type of the map. If it doesn't, the
            // member is left out and the others are still read.
            if (void* place = type.Put(value, key))
                FillPart(member, type.Inner(), place, "." + key);
            else
                Problem("\"" + key + "\" is no key");
        }
    }

    void FillRecord(const JsonDocument& json, const TypeInfo& type, void* record)
    {
        if (!json.is_object()) return Problem(std::string(json.type_name()) + " is no " + std::string(type.shortName));
        // The fresh record matches the outermost one only. Further down its address would belong
        // to another type, so nested records do without it.
        const void* fresh = m_path.empty() ? m_fresh : nullptr;
        for (auto& [name, member] : json.items()) {
            const Field* field = type.FindField(name);
            if (!field) continue;
            void* value = field->address(record);
            // The fresh value goes in before the member is read: if that is refused, the fresh
            // value is what remains. A null member isn't prepared like this and keeps what the
            // record had.
            if (fresh && !member.is_null()) field->type.Copy(value, field->address(const_cast<void*>(fresh)), Twins());
            FillPart(member, field->type, value, "." + name);
        }
    }

    const void* m_fresh; // the record whose members stand in for those of what was saved
    std::string m_path;
};

// nlohmann's reader refuses broken UTF-8, and what was saved must be readable.
std::string Mended(const std::string& text)
{
    std::u16string units = ToUnits(text);
    for (size_t i = 0; i < units.size(); ++i) {
        // Surrogates are 0xD800 to 0xDFFF. The first half of a pair lies below 0xDC00 and the
        // second from there on: 0xD83D with 0xDE00 after it is skipped as a pair, while either of
        // them alone becomes 0xFFFD, the replacement character.
        if ((units[i] & 0xF800) != 0xD800) continue;
        bool isPair = units[i] < 0xDC00 && i + 1 < units.size() && (units[i + 1] & 0xFC00) == 0xDC00;
        if (isPair)
            ++i;
        else
            units[i] = 0xFFFD;
    }
    return ToUtf8(units);
}

class JsonWriter
{
public:
    std::string text;

    void Write(const ValueType& type, const void* value)
    {
        void* place = const_cast<void*>(value); // value types have no functions for constant values
        switch (type.kind) {
        case Kind::Bool:
        case Kind::Whole: text += type.ToText(value); break;
        // Enums are written as numbers, so a saved value survives a new name but not a new number.
        case Kind::Enum: text += std::to_string(static_cast<const WholeType&>(type).Get(value)); break;
        case Kind::Real: WriteReal(static_cast<const RealType&>(type), value); break;
        case Kind::Optional: WriteOptional(static_cast<const OptionalType&>(type), place); break;
        case Kind::List: WriteList(static_cast<const ListType&>(type), place); break;
        case Kind::Map: WriteMap(static_cast<const MapType&>(type), place); break;
        case Kind::Record: WriteRecord(static_cast<const RecordType&>(type).Info(), place, false); break;
        default: WriteText(type.ToText(value));
        }
    }

private:
    void WriteText(const std::string& value)
    {
        constexpr char hex[] = "0123456789abcdef";
        bool isPlain = std::ranges::all_of(value, [](char c) { return static_cast<unsigned char>(c) < 0x80; });
        text += '"';
        // Plain ASCII can't be broken, which spares most texts the way through UTF-16 and back.
        for (char c : isPlain ? value : Mended(value)) {
            if (c == '"' || c == '\\')
                (text += '\\') += c;
            else if (c == '\n')
                text += "\\n";
            else if (static_cast<unsigned char>(c) < 0x20)
                ((text += "\\u00") += hex[c >> 4]) += hex[c & 15];
            else
                text += c;
        }
        text += '"';
    }

    // A real number keeps its kind: 5 is written as 5.0.
    void WriteReal(const RealType& type, const void* value)
    {
        // JSON has no word for infinity or NaN. The null makes a field keep its value when it is
        // read back.
        if (!std::isfinite(type.Get(value))) return static_cast<void>(text += "null");
        std::string number = type.ToText(value);
        text += number;
        // Without the point a reader would take the number for a whole one; the preferences tell
        // their two kinds of numbers apart by it.
        if (number.find_first_of(".E") == std::string::npos) text += ".0";
    }

    void WriteOptional(const OptionalType& type, void* value)
    {
        void* inner = type.Get(value);
        if (!inner) return static_cast<void>(text += "null");
        const TypeInfo* exactly = type.ExactType(value);
        // The class is named only where it differs from the declared one. The inner type is taken
        // for a record only once there is an exact type.
        if (exactly && exactly != &static_cast<const RecordType&>(type.Inner()).Info())
            WriteRecord(*exactly, inner, true);
        else
            Write(type.Inner(), inner);
    }

    void WriteList(const ListType& type, void* value)
    {
        text += '[';
        for (size_t i = 0; i < type.Size(value); ++i) {
            if (i > 0) text += ',';
            Write(type.Inner(), type.At(value, i));
        }
        text += ']';
    }

    void WriteMap(const MapType& type, void* value)
    {
        text += '{';
        for (size_t i = 0; i < type.Size(value); ++i) {
            if (i > 0) text += ',';
            WriteText(type.Key(value, i));
            text += ':';
            Write(type.Inner(), type.At(value, i));
        }
        text += '}';
    }

    void WriteRecord(const TypeInfo& type, void* record, bool named)
    {
        text += '{';
        if (named) {
            text += "\"$type\":";
            WriteText(Replace(type.name, "::", "."));
        }
        for (const Field& field : type.fields) {
            if (field.type.kind >= Kind::Reference) continue; // these belong to templates
            // The index can't decide about the comma, since fields may be skipped and "$type" may
            // come first. A finished value doesn't end with an opening brace, so one at the end
            // means that this record is still empty.
            if (text.back() != '{') text += ',';
            WriteText(std::string(field.name));
            text += ':';
            Write(field.type, field.address(record));
        }
        text += '}';
    }
};

// Returns a message for each member that makes no sense.
std::vector<std::string> FillFrom(std::string_view text, JsonReader reader, const ValueType& type, void* value)
{
    JsonDocument document = ParseJson(text);
    // For a record, anything but an object or null is an error even when reading leniently. It is
    // raised before the value is touched, and so are errors of the parser.
    if (type.kind == Kind::Record && !document.is_object() && !document.is_null())
        throw Error(std::string(document.type_name()) + " is no " + std::string(type.name));
    reader.Fill(document, type, value);
    return std::move(reader.problems);
}

} // namespace

std::string IndentJson(std::string_view json)
{
    return WriteJson(ParseJson(json), 2);
}

namespace detail {

void ReadJson(std::string_view text, const ValueType& type, void* value, bool strictly)
{
    auto problems = FillFrom(text, JsonReader(), type, value);
    // The value has been filled by now, so after this error it holds all that did make sense.
    if (strictly && !problems.empty()) throw Error(Join(problems, "\n"));
    for (const std::string& problem : problems) Log::Plain(LogLevel::Warning, "JSON: " + problem);
}

std::vector<std::string> ReadSavedJson(std::string_view text, const ValueType& type, void* value, const void* fresh)
{
    return FillFrom(text, JsonReader(fresh), type, value);
}

std::string WriteJson(const ValueType& type, const void* value)
{
    JsonWriter writer;
    writer.Write(type, value);
    return std::move(writer.text);
}

} // namespace detail

} // namespace engine
