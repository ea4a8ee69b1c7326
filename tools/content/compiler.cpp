/*
 * Brings the output folder up to date with the sources, making again only what changed. Each step
 * plans jobs from the sources; a job whose key and files match the manifest is skipped, the others
 * are fetched from the cache or made on several threads. The manifest is written before and after
 * that work, so a run that is cut short or fails is taken up by the next one. Files that no
 * planned job accounts for are removed at the end, once all steps have succeeded.
 */
#include "compiler.h"

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <iterator>
#include <mutex>
#include <set>
#include <sstream>
#include <thread>

#include <openssl/evp.h>

#include "output.h"
#include "tasks/task_sources.h"

namespace content {

namespace {

const std::string manifestFile = std::string(partsFolder) + "manifest";

// Stands in the manifest like a job while a run is under way, with the files of all that is made anew. Nobody plans it,
// so what nobody made again goes with it, even when runs that failed came between.
const std::string earlier = "files of earlier runs";

// One for each processor, or as many as the rest of the build may use.
size_t MostThreads()
{
    // atoi gives 0 for what isn't a number, which counts as not set, as does a negative one.
    // hardware_concurrency may return 0 when it can't tell, hence at least 1.
    const char* jobs = std::getenv("NERIO_JOBS");
    int count = jobs ? std::atoi(jobs) : 0;
    return count > 0 ? static_cast<size_t>(count) : std::max(1u, std::thread::hardware_concurrency());
}

} // namespace

// SHA-1 over each part's length and bytes, as 40 hexadecimal digits. The order of the parts
// counts.
std::string KeyOf(std::initializer_list<std::string_view> parts)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestInit_ex(context.get(), EVP_sha1(), nullptr);
    for (std::string_view part : parts) {
        uint64_t length = part.size(); // keeps "ab", "c" apart from "a", "bc"
        EVP_DigestUpdate(context.get(), &length, sizeof length);
        EVP_DigestUpdate(context.get(), part.data(), part.size());
    }
    EVP_DigestFinal_ex(context.get(), digest, &size);

    std::string key;
    for (unsigned int i = 0; i < size; ++i) {
        // The high half of the byte comes first: 0xa3 gives "a3".
        key += "0123456789abcdef"[digest[i] >> 4];
        key += "0123456789abcdef"[digest[i] & 15];
    }
    return key;
}

Compiler::Compiler(std::filesystem::path sources, std::filesystem::path output, Cache cache)
    : m_sources(std::move(sources)), m_output(std::move(output)), m_cache(std::move(cache))
{
    ReadManifest();
}

int Compiler::Run(const std::vector<std::unique_ptr<Step>>& steps)
{
    SourceTree sources(m_sources);
    // The written tasks must be among the sources before the first step plans.
    sources.Add(WriteTasks(sources));
    int done = 0;
    // A step is planned after the jobs of the one before have finished. If one raises, nothing
    // below is reached, so no leftovers are removed on the strength of an incomplete m_planned.
    for (const std::unique_ptr<Step>& step : steps) done += Run(step->Plan(sources));
    RemoveLeftovers();
    if (done > 0) m_cache.DropUnused();
    return done;
}

int Compiler::Run(const std::vector<Job>& jobs)
{
    std::vector<const Job*> stale;
    for (const Job& job : jobs) {
        // Fresh jobs are noted too, or RemoveLeftovers would drop their files.
        m_planned.insert(job.name);
        if (!IsFresh(job)) stale.push_back(&job);
    }
    if (stale.empty()) return 0;

    for (const Job* job : stale) {
        Made& made = m_made[job->name];
        made.key.clear();
        // The job's entry will be overwritten with its new files, so the old ones are also kept
        // under "earlier". If it made "a" and "b" and now makes only "a", "b" is still known and
        // can be removed. Adding an entry to a std::map leaves the reference "made" valid.
        if (!made.files.empty()) std::ranges::copy(made.files, std::back_inserter(m_made[earlier].files));
    }
    WriteManifest(); // so that a run cut short leaves nothing that looks done

    std::atomic<size_t> next = 0;
    std::atomic<int> done = 0;
    std::mutex guard;
    std::set<std::string> errors;
    auto work = [&] {
        // The shared counter gives each job to one thread. The cache is used outside the guard, so
        // several threads may call it at once.
        for (size_t i = next++; i < stale.size(); i = next++) {
            const Job& job = *stale[i];
            Output output(m_output);
            std::string error;
            try {
                if (!m_cache.Fetch(job, output)) {
                    job.make(output);
                    m_cache.Keep(job, output);
                    if (!output.Written().empty()) ++done;
                }
            } catch (const ContentError& raised) {
                error = raised.what();
            } catch (const std::exception& raised) {
                // An exception that left the thread's function would end the program, so each is
                // turned into text. This kind doesn't say where it came from, so the job's name is
                // added.
                error = "error: " + job.name + ": " + raised.what();
            }
            std::lock_guard lock(guard);
            if (error.empty()) {
                m_made[job.name] = {job.key, output.Written()};
            } else {
                // A set, so an error that several jobs raise is told once, and the order doesn't
                // depend on which thread was faster.
                errors.insert(error);
            }
        }
    };
    {
        // The jthreads join at the end of this block; after it, m_made and errors can be read
        // without the guard.
        std::vector<std::jthread> threads;
        for (size_t i = std::min(stale.size(), MostThreads()); i > 0; --i) threads.emplace_back(work);
    }
    // Before the errors are raised, so that the jobs that succeeded are fresh next time. Those
    // that failed still have an empty key.
    WriteManifest();

    if (!errors.empty()) {
        std::string all;
        for (const std::string& error : errors) all += (all.empty() ? "" : "\n") + error;
        throw ContentError(all);
    }
    return done;
}

bool Compiler::IsFresh(const Job& job) const
{
    auto made = m_made.find(job.name);
    // A job that made no files is fresh by its key alone.
    return made != m_made.end() && made->second.key == job.key &&
           std::ranges::all_of(made->second.files, [this](const std::string& f) { return Output(m_output).Has(f); });
}

// A line is "key <tab> job <tab> file <tab> file ...".
void Compiler::ReadManifest()
{
    // Without a manifest nothing is known, so every job is stale.
    if (!Output(m_output).Has(manifestFile)) return;
    std::istringstream lines(Output(m_output).Read(manifestFile));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream fields(line);
        std::string key, name;
        std::getline(fields, key, '\t');
        std::getline(fields, name, '\t');
        Made& made = m_made[name];
        made.key = key;
        for (std::string file; std::getline(fields, file, '\t');) {
            made.files.push_back(file);
            m_oldFiles.insert(file);
        }
    }
}

void Compiler::WriteManifest() const
{
    // Tabs and line breaks separate the fields, so names of jobs and files must not contain them.
    std::string text;
    for (const auto& [name, made] : m_made) {
        text += made.key + '\t' + name;
        for (const std::string& file : made.files) text += '\t' + file;
        text += '\n';
    }
    Output(m_output).Write(manifestFile, text);
}

void Compiler::RemoveLeftovers()
{
    // "earlier" goes here as well, since it is never planned. It has to go before the loop below,
    // or its files would count as still in use.
    size_t dropped = std::erase_if(m_made, [this](const auto& made) { return !m_planned.contains(made.first); });
    for (const auto& [name, made] : m_made) {
        for (const std::string& file : made.files) m_oldFiles.erase(file);
    }
    // Removed before the manifest forgets them, so a run cut short here leaves them listed for the
    // next.
    for (const std::string& file : m_oldFiles) Output(m_output).Remove(file);
    if (dropped > 0) WriteManifest();
}

} // namespace content
