/*
 * Reports names in XML templates that lead nowhere: other templates, pictures, texts, skins,
 * animations and paths into the content. Every .xml source gets a checker of its own, which parses
 * the text, walks the nodes and looks up in the shared Names what their attributes name. What
 * isn't found is added to the caller's faults, so one wrong name doesn't keep the others from
 * being found.
 */
#include <algorithm>
#include <cctype>

#include <pugixml.hpp>

#include "check.h"
#include "engine/core/text.h"

namespace content {

namespace {

// What the attributes of one template name.
class TemplateNames
{
public:
    TemplateNames(const Source& source, const Names& names, Faults& faults)
        : m_source(source), m_names(names), m_faults(faults)
    {
    }

    void Check()
    {
        // Text that doesn't parse adds no fault here. The parsed document is a member because
        // HasObject searches it again during the walk.
        if (!m_document.load_buffer(m_source.text.data(), m_source.text.size())) return;
        struct Walker : pugi::xml_tree_walker
        {
            explicit Walker(TemplateNames& owner) : names(owner) {}
            bool for_each(pugi::xml_node& node) override
            {
                names.CheckNode(node);
                // False would end the whole walk at this node.
                return true;
            }
            TemplateNames& names;
        } walker(*this);
        m_document.traverse(walker);
    }

private:
    void CheckNode(pugi::xml_node node)
    {
        for (pugi::xml_attribute attribute : node.attributes()) {
            std::string_view name = attribute.name(), value = attribute.value();
            if (name == "text" || name.ends_with(".text")) CheckText(value);
            bool isPicture = name.ends_with("prite") || name.ends_with("prites"); // "sprite", "bgSprites"
            // One attribute may name several things: "a, b" is looked up as "a" and "b".
            for (std::string_view part : engine::Split(value, ',')) {
                std::string path(Trimmed(part));
                if (name == "template")
                    Need(m_names.HasTemplate(path), "template", path);
                else if (isPicture)
                    Need(path.empty() || m_names.HasPicture(path), "picture", path);
                else
                    CheckPath(path);
            }
        }
        // pugixml gives an empty value for a missing attribute, so presence needs no test of its
        // own. Skins and animations are known by figure, so without one there is nothing to
        // compare them with.
        const FigureNames* figure = m_names.FigureAt(node.attribute("data").value());
        if (!figure) return;
        for (std::string_view skin : engine::Split(node.attribute("startSkins").value(), ' '))
            Need(skin.empty() || figure->skins.contains(skin), "skin", skin);
        std::string_view animation = node.attribute("startAnimation").value();
        Need(animation.empty() || figure->animations.contains(animation), "animation", animation);
    }

    // Keys have five digits; other numbers are samples.
    void CheckText(std::string_view text)
    {
        // "12345" is looked up; "1234" and "12:30" pass as samples. The digits are taken as
        // unsigned char because std::isdigit is undefined for negative values, which the bytes of
        // UTF-8 letters can be.
        bool isKey = text.size() == 5 && std::ranges::all_of(text, [](unsigned char c) { return std::isdigit(c); });
        Need(!isKey || m_names.HasText(std::string(text)), "text", text);
    }

    // What begins with a folder of the content, unless it is the way to an object of the template
    void CheckPath(std::string_view path)
    {
        size_t slash = path.find('/');
        if (slash == std::string_view::npos || !m_names.HasFolder(path.substr(0, slash))) return;
        std::string name(path);
        // The way to an object can look like a path: if there is a folder "Shop", "Shop/Row/Icon"
        // still passes when the template has objects named "Shop" and "Icon". What stands between
        // the two isn't compared.
        bool isThere = m_names.HasPicture(name) || m_names.HasTemplate(name) || m_names.HasFolder(name) ||
                       m_names.FigureAt(name) || m_names.HasFile(name) || m_names.HasFile(name + ".anim.json") ||
                       (HasObject(path.substr(0, slash)) && HasObject(path.substr(path.rfind('/') + 1)));
        Need(isThere, "asset", path);
    }

    bool HasObject(std::string_view name) const
    {
        return !m_document.find_node([=](pugi::xml_node n) { return n.attribute("name").value() == name; }).empty();
    }

    void Need(bool isThere, std::string_view noun, std::string_view name)
    {
        if (isThere) return;
        m_faults.push_back(
            m_source.BlameAt(name, "there is no " + std::string(noun) + " \"" + std::string(name) + "\""));
    }

    const Source& m_source;
    const Names& m_names;
    Faults& m_faults;
    pugi::xml_document m_document;
};

} // namespace

void CheckNamesInTemplates(const Names& names, Faults& faults)
{
    for (const auto& [path, source] : names.Files()) {
        if (path.ends_with(".xml")) TemplateNames(*source, names, faults).Check();
    }
}

} // namespace content
