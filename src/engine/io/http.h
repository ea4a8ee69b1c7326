#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/ordered_map.h"
#include "engine/core/record.h"
#include "engine/core/timer.h"
#include "engine/io/promise.h"

namespace engine {

using HttpHeaders = OrderedMap<std::string, std::string>;

struct HttpRequest
{
    std::string url;
    std::string body = {};       // one with a body is a POST
    HttpHeaders headers = {};    // they replace default ones of the same name
    std::string file = {};       // the answer's body is written to this file, if any
    double timeout = 30;         // s, for each try; 0: only given up when no data arrives
    int retries = 0;             // how often it is tried again after a failure
    double retryDelay = 2;       // s
    int priority = 0;            // the highest goes first
    size_t mostBytes = 64 << 20; // of a body in memory; a longer one is a failure
    bool takesAnyStatus = false; // otherwise a status of 400 and more is a failure
};

struct HttpAnswer
{
    int status = 0;
    HttpHeaders headers; // names in upper case
    std::string body;
};

// Answers requests in place of the network. A status of 0 means that there is no connection.
using HttpStandIn = Func<HttpAnswer, const HttpRequest&>;

// One request that was sent.
class HttpCall : public Record
{
public:
    ~HttpCall() override;

    const Promise<HttpAnswer>& Answer() const { return m_answer; }
    float Progress() const;   // 0 to 1, as far as the length is known
    int64_t Received() const; // bytes
    bool IsDone() const { return m_answer.IsSettled() || m_cancelled; }
    void Cancel(); // no answer comes any more

    struct Transfer;

private:
    friend class Http;

    void Begin();
    void End(HttpAnswer answer, std::string error);

    HttpRequest m_request;
    Promise<HttpAnswer> m_answer;
    std::shared_ptr<Transfer> m_transfer;
    uint64_t m_number = 0;
    int m_triesLeft = 0;
    bool m_cancelled = false;
};

// Requests run beside the main thread; certificates are checked. Answers come in a later frame.
class Http
{
public:
    static std::shared_ptr<HttpCall> Send(HttpRequest request);
    static HttpRequest JsonPost(std::string url, std::string json);

    static void SetDefaultHeader(std::string_view name, std::string value); // an empty value removes it

    static void SetStandIn(HttpStandIn standIn); // for tests; an empty one brings the network back
    // Waits until all requests have ended and their answers are posted. For tests and the end of the program.
    static void Finish();
};

} // namespace engine
