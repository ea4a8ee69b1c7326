#pragma once

#include <optional>
#include <string>
#include <vector>

namespace NerioGame {

// Named columns and rows of texts
struct TextTable
{
    std::vector<std::string> columns;
    std::vector<std::vector<std::string>> rows; // as long as there are columns
    std::vector<int> view;                      // the rows by their first column, where a reader ordered them
};

// Tables as files: for tools. What fails raises, but for `WriteCsv`.
struct CsvTableFile
{
    // Two lines of the caller's, then a line for each row; cells stand between commas as they are.
    static bool WriteCsv(const TextTable& dt, const std::string& strFilePath, const std::string& tableheader,
                         const std::string& columname);
    static TextTable& ReadCsvRows(const std::string& filePath, int n, TextTable& dt); // behind the first n lines
    static TextTable ReadBarTable(const std::string& filePath); // "|" between cells; the first line names the columns
};

// A text file, by its folder and its name
struct TextFileHelper
{
    static bool FileExists(const std::string& path, const std::string& name);
    static std::optional<std::string> ReadText(const std::string& path, const std::string& name); // without line breaks
    static void WriteText(const std::string& path, const std::string& name, const std::string& info);
    static void AppendText(const std::string& path, const std::string& name, const std::string& info);
    static void DeleteFile(const std::string& path, const std::string& name);
};

} // namespace NerioGame
