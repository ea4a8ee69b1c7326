#pragma once

#include <limits>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <utility>

#include "../output.h"
#include "../source.h"

namespace content {

// What somebody or something that moves can wear and do.
struct FigureNames
{
    std::set<std::string, std::less<>> skins, animations;
    // Their ids in the table of skins: from the first number on, and below the second.
    std::pair<int, int> rows = {0, std::numeric_limits<int>::max()};
};

// Everything that content can name, as it is named there: below assets/, without an ending or an id.
class Names
{
public:
    Names(const SourceTree& sources, const Output& output, bool forTests);

    const Source* File(std::string_view path) const; // with its ending; null: there is none
    bool HasFile(const std::string& path) const { return File(path) != nullptr; }
    bool HasFolder(std::string_view path) const;
    bool HasTemplate(const std::string& name) const { return HasFile(name + ".xml"); }
    bool HasPicture(const std::string& name) const { return m_pictures.contains(name); }
    bool HasText(const std::string& key) const { return m_texts.contains(key); }
    bool HasAsset(const std::string& id) const { return m_ids.contains(id); }

    const FigureNames* FigureAt(std::string_view name) const;   // "People/Mila"; null: there is none
    const FigureNames* FigureIn(const std::string& name) const; // the same, or the one that such a template shows

    const std::map<std::string, const Source*, std::less<>>& Files() const { return m_files; }

private:
    void ReadFigures(const SourceTree& sources);

    std::map<std::string, const Source*, std::less<>> m_files;
    std::set<std::string, std::less<>> m_pictures, m_texts, m_ids;
    std::map<std::string, FigureNames, std::less<>> m_figures;
};

} // namespace content
