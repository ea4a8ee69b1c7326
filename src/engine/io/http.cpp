/*
 * Sends HTTP requests through curl on one thread of its own and settles the answers on the main
 * thread. Send enters an HttpCall in the running calls, and Begin makes a Transfer for each try
 * and queues it with the Network. That thread fills the Transfer's answer, and Finish posts it
 * back under the call's number, where HttpCall::End retries or settles. Main-thread state is thus
 * touched by posted work alone; the two threads share the atomics of a Transfer and, under a
 * mutex, the queue.
 */
#include "engine/io/http.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <cstdio>
#include <mutex>
#include <thread>
#include <unordered_map>
#include <vector>

#include <curl/curl.h>

#include "engine/core/format.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/files.h"

namespace engine {

// What the main thread and the network's thread share of one try.
struct HttpCall::Transfer
{
    Transfer(const HttpRequest& request, uint64_t call) : call(call), request(request) { Prepare(); }
    Transfer(const Transfer&) = delete;
    ~Transfer()
    {
        curl_slist_free_all(headers);
        curl_easy_cleanup(handle);
        CloseFile();
    }

    void Prepare();
    bool TakeBody(std::string_view bytes);
    void TakeHeader(std::string_view line);
    void End(CURLcode result);
    void Finish(std::string failure);
    void CloseFile()
    {
        if (file) std::fclose(file);
        file = nullptr;
    }

    // The body is gathered under this name, so request.file appears only once it is whole.
    std::string PartFile() const { return request.file + ".part"; }

    const uint64_t call;
    // Must stay unchanged while the transfer lives: curl keeps a pointer to the body instead of a
    // copy.
    const HttpRequest request;
    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;
    std::FILE* file = nullptr;
    HttpAnswer answer;
    bool isTooLong = false;
    char error[CURL_ERROR_SIZE] = {};
    // The network's thread writes both counts and the main thread reads them; cancelled goes the
    // other way. The answer has no such protection, because one thread at a time uses it.
    std::atomic<int64_t> received = 0;
    std::atomic<int64_t> expected = 0;
    std::atomic<bool> cancelled = false;
};

namespace {

using Transfer = HttpCall::Transfer;
using TransferPtr = std::shared_ptr<Transfer>;

constexpr size_t mostAtOnce = 6;
constexpr long longestConnect = 10; // s
constexpr long longestStandstill = 30;

struct Calls
{
    // Keeps a call alive until it ends or is cancelled, even if the game drops its own pointer.
    std::unordered_map<uint64_t, std::shared_ptr<HttpCall>> running;
    HttpHeaders defaultHeaders;
    HttpStandIn standIn;
};

PerRun<Calls> calls;
uint64_t lastCall = 0; // goes on from run to run: late answers of an old one find nobody

// The thread on which all transfers run.
class Network
{
public:
    Network()
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_multi = curl_multi_init();
        m_thread = std::thread([this] { Work(); });
    }
    ~Network()
    {
        // The flag comes first, then the wake-up, or the join could wait out a whole poll. Work
        // takes its handles out of m_multi before it returns, and the waiting transfers go before
        // m_multi is cleaned up.
        m_ending = true;
        curl_multi_wakeup(m_multi);
        m_thread.join();
        m_waiting.clear();
        curl_multi_cleanup(m_multi);
    }

    void Add(TransferPtr transfer)
    {
        {
            std::lock_guard lock(m_mutex);
            // Finds the place behind all of the same or a higher priority, so equals start in the
            // order they came: a new 3 among 5, 3, 3, 1 goes to index 3, before the 1.
            auto place = std::ranges::upper_bound(m_waiting, transfer->request.priority, std::greater(),
                                                  [](auto& t) { return t->request.priority; });
            m_waiting.insert(place, std::move(transfer));
            ++m_open;
        }
        Wake();
    }
    void Wake() { curl_multi_wakeup(m_multi); }
    // Returns when each added transfer has posted its answer. The main thread has yet to run what
    // was posted, and a retry begun from there is not waited for.
    void Finish()
    {
        std::unique_lock lock(m_mutex);
        m_idle.wait(lock, [this] { return m_open == 0; });
    }

private:
    void Work()
    {
        std::vector<TransferPtr> running;
        while (!m_ending) {
            Start(running);
            int active;
            curl_multi_perform(m_multi, &active);
            EndFinished(running);
            // Sleeps until a socket is ready, Wake is called or a second has passed. If a transfer
            // just ended and another waits, the free place is filled at once instead.
            if (!CanStart(running)) curl_multi_poll(m_multi, nullptr, 0, 1000, nullptr);
        }
        for (auto& transfer : running) curl_multi_remove_handle(m_multi, transfer->handle);
    }

    bool CanStart(const std::vector<TransferPtr>& running)
    {
        std::lock_guard lock(m_mutex);
        return !m_waiting.empty() && running.size() < mostAtOnce;
    }

    void Start(std::vector<TransferPtr>& running)
    {
        std::lock_guard lock(m_mutex);
        while (!m_waiting.empty() && running.size() < mostAtOnce) {
            running.push_back(std::move(m_waiting.front()));
            m_waiting.erase(m_waiting.begin());
            curl_multi_add_handle(m_multi, running.back()->handle);
        }
    }

    void EndFinished(std::vector<TransferPtr>& running)
    {
        int left;
        while (CURLMsg* message = curl_multi_info_read(m_multi, &left)) {
            auto transfer = std::ranges::find(running, message->easy_handle, &Transfer::handle);
            // The result is copied into the call, as curl's message is no longer valid once the
            // handle has been removed.
            End(**transfer, message->data.result);
            running.erase(transfer);
        }
        // Ends cancelled transfers that curl hasn't stopped through the progress callback yet.
        // Going backwards keeps the remaining indices right after an erase.
        for (size_t i = running.size(); i-- > 0;) {
            if (!running[i]->cancelled) continue;
            End(*running[i], CURLE_ABORTED_BY_CALLBACK);
            running.erase(running.begin() + i);
        }
    }

    void End(Transfer& transfer, CURLcode result)
    {
        curl_multi_remove_handle(m_multi, transfer.handle);
        transfer.End(result);
        std::lock_guard lock(m_mutex);
        // Counted down after the answer was posted, so that whoever waits in Finish finds it
        // there.
        if (--m_open == 0) m_idle.notify_all();
    }

    CURLM* m_multi;
    std::mutex m_mutex;
    std::condition_variable m_idle;
    std::vector<TransferPtr> m_waiting; // the highest priority first
    size_t m_open = 0;                  // waiting or running
    std::atomic<bool> m_ending = false;
    std::thread m_thread;
};

Network& TheNetwork()
{
    static Network network;
    return network;
}

// A request's own headers replace default ones of the same name, whatever its case.
HttpHeaders Combine(HttpHeaders headers, const HttpHeaders& own)
{
    for (auto& [name, value] : own) {
        // Walks a copy, because Remove changes the headers themselves.
        for (auto& [known, unused] : HttpHeaders(headers)) {
            if (ToLower(known) == ToLower(name)) headers.Remove(known);
        }
        headers[name] = value;
    }
    return headers;
}

} // namespace

void HttpCall::Transfer::Prepare()
{
    // curl_easy_setopt takes variadic arguments and doesn't convert them, so numbers must be
    // passed as long: hence 1L and the casts. The timeout is turned from seconds into
    // milliseconds, 20 into 20000.
    auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_SSL_VERIFYPEER, 1L);
    set(CURLOPT_SSL_VERIFYHOST, 2L);
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L); // or a name server that doesn't answer holds the game up when it ends
    set(CURLOPT_ERRORBUFFER, error);
    set(CURLOPT_CONNECTTIMEOUT, longestConnect);
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, longestStandstill);
    // Setting a body makes the request a POST; without one it stays a GET. The size is given
    // explicitly, so the body may contain zero bytes.
    if (!request.body.empty()) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        set(CURLOPT_POSTFIELDS, request.body.data());
    }
    // For curl, "Name;" sends a header without a value, whereas "Name:" would leave the header
    // out.
    for (auto& [name, value] : request.headers) {
        // A line break would begin a header of its own.
        std::string line = name + (value.empty() ? ";" : ": " + value);
        std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });
        headers = curl_slist_append(headers, line.c_str());
    }
    set(CURLOPT_HTTPHEADER, headers);

    set(CURLOPT_WRITEDATA, this);
    set(
        CURLOPT_WRITEFUNCTION, +[](char* bytes, size_t, size_t size, void* self) {
            // Any count other than size tells curl to abort the transfer.
            return static_cast<Transfer*>(self)->TakeBody({bytes, size}) ? size : 0;
        });
    set(CURLOPT_HEADERDATA, this);
    set(
        CURLOPT_HEADERFUNCTION, +[](char* bytes, size_t, size_t size, void* self) {
            return static_cast<Transfer*>(self)->TakeHeader({bytes, size}), size;
        });
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFODATA, this);
    set(
        CURLOPT_XFERINFOFUNCTION, +[](void* self, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t) {
            auto* transfer = static_cast<Transfer*>(self);
            transfer->expected = expected;
            transfer->received = received;
            return transfer->cancelled ? 1 : 0;
        });
}

bool HttpCall::Transfer::TakeBody(std::string_view bytes)
{
    if (request.file.empty()) {
        // Exactly mostBytes still fits: with a limit of 100 and 90 held, 10 more are taken and 11
        // end the transfer. The limit holds for bodies in memory, not for files.
        isTooLong = answer.body.size() + bytes.size() > request.mostBytes;
        if (!isTooLong) answer.body += bytes;
        return !isTooLong;
    }
    if (!file) file = std::fopen(PartFile().c_str(), "wb");
    return file && std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size();
}

void HttpCall::Transfer::TakeHeader(std::string_view line)
{
    if (line.starts_with("HTTP/")) return answer.headers.Clear(); // the answer that a redirection led to
    size_t colon = line.find(':');
    if (colon == std::string_view::npos) return;
    // Upper case brings all spellings of a name to one key. Repeated headers are joined: "a" and
    // then "b" become "a, b".
    std::string& value = answer.headers[ToUpper(line.substr(0, colon))];
    if (!value.empty()) value += ", ";
    value += Trim(line.substr(colon + 1));
}

void HttpCall::Transfer::End(CURLcode result)
{
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    answer.status = static_cast<int>(status);
    // The error buffer has the more exact text but may be empty, so curl's general text for the
    // code stands in.
    Finish(result == CURLE_OK ? "" : error[0] ? error : curl_easy_strerror(result));
}

void HttpCall::Transfer::Finish(std::string failure)
{
    // Replaces curl's own message, which would only speak of a failed write.
    if (isTooLong) failure = Format("the answer has more than {0} bytes", request.mostBytes);
    bool isWanted = answer.status < 400 || request.takesAnyStatus;
    if (failure.empty() && !isWanted) failure = Format("HTTP status {}", answer.status);
    if (!request.file.empty()) {
        if (failure.empty() && !file) file = std::fopen(PartFile().c_str(), "wb"); // an empty body
        // Bytes may still be in the buffer, and a full disk may show only now, so the file is
        // flushed and closed before it gets its final name.
        bool isWhole = file && std::fflush(file) == 0;
        CloseFile();
        if (failure.empty() && !(isWhole && Files::Rename(PartFile(), request.file))) {
            failure = "can't write " + request.file;
        }
        if (!failure.empty()) std::remove(PartFile().c_str());
    }
    // Carries the number and not a pointer, so an answer to a call that was cancelled meanwhile is
    // dropped.
    MainThread::Post([call = call, answer = std::move(answer), failure = std::move(failure)]() mutable {
        auto found = calls->running.find(call);
        if (found != calls->running.end()) found->second->End(std::move(answer), std::move(failure));
    });
}

HttpCall::~HttpCall()
{
    // The network's thread may still hold the transfer, so it is flagged, not freed. Without a
    // wake-up, this is noticed after a second at the latest.
    if (m_transfer) m_transfer->cancelled = true;
}

// 250 of 1000 bytes give 0.25. It is 0 while the size is unknown, drops back when a retry starts
// with a new transfer, and is 1 after a failure too.
float HttpCall::Progress() const
{
    if (m_answer.IsSettled()) return 1;
    int64_t expected = m_transfer->expected;
    return expected > 0 ? static_cast<float>(m_transfer->received) / expected : 0;
}

int64_t HttpCall::Received() const
{
    return m_transfer->received;
}

void HttpCall::Cancel()
{
    if (IsDone()) return;
    m_cancelled = true;
    // The call may be between two tries, with nothing but a timer due to begin the next.
    CancelTimers(*this);
    m_transfer->cancelled = true;
    TheNetwork().Wake();
    // Comes last, as the map may hold the last pointer to this call. With the entry gone, no late
    // answer finds it, and m_answer stays unsettled.
    calls->running.erase(m_number);
}

void HttpCall::Begin()
{
    // A fresh transfer for each try, so no bytes, headers or flags of a failed one carry over.
    m_transfer = std::make_shared<Transfer>(m_request, m_number);
    if (!calls->standIn) return TheNetwork().Add(m_transfer);
    m_transfer->answer = calls->standIn(m_request);
    // Taken out and fed back like bytes from the network, so the size limit and the file work the
    // same way. Left in place, the body would be there twice.
    m_transfer->TakeBody(std::exchange(m_transfer->answer.body, {}));
    m_transfer->Finish(m_transfer->answer.status == 0 ? "no connection" : "");
}

void HttpCall::End(HttpAnswer answer, std::string error)
{
    // Any failure counts, an unwanted HTTP status too: with 2 retries there are up to 3 tries. The
    // call stays among the running ones during the delay, which keeps it alive and lets the next
    // answer find it.
    if (!error.empty() && m_triesLeft > 0) {
        --m_triesLeft;
        StartTimer(this, static_cast<float>(m_request.retryDelay), Bind(this, &HttpCall::Begin), {.realTime = true});
        return;
    }
    // Erasing may drop the last other pointer, and m_answer is still needed below.
    auto kept = Shared(this);
    calls->running.erase(m_number);
    if (error.empty())
        m_answer.Resolve(std::move(answer));
    else
        m_answer.Reject(std::move(error));
}

std::shared_ptr<HttpCall> Http::Send(HttpRequest request)
{
    auto call = std::make_shared<HttpCall>();
    request.headers = Combine(calls->defaultHeaders, request.headers);
    call->m_triesLeft = request.retries;
    call->m_request = std::move(request);
    call->m_number = ++lastCall;
    // Entered before Begin, since the answer is delivered by looking up this number.
    calls->running[call->m_number] = call;
    call->Begin();
    return call;
}

HttpRequest Http::JsonPost(std::string url, std::string json)
{
    return {.url = std::move(url), .body = std::move(json), .headers = {{"Content-Type", "application/json"}}};
}

void Http::SetDefaultHeader(std::string_view name, std::string value)
{
    // Works on requests sent from now on; those under way got their headers in Send.
    if (value.empty())
        calls->defaultHeaders.Remove(name);
    else
        calls->defaultHeaders[std::string(name)] = std::move(value);
}

void Http::SetStandIn(HttpStandIn standIn)
{
    calls->standIn = std::move(standIn);
}

void Http::Finish()
{
    TheNetwork().Finish();
}

} // namespace engine
