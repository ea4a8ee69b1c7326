#pragma once

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

struct ssl_ctx_st;

namespace engine {

// A web server on this machine, for one test. The test's function answers one request after the other. When it gives no
// answer, the connection stays open until the server ends.
class LoopbackServer
{
public:
    enum class Security
    {
        None,
        SelfSigned
    };
    using Answer = std::function<std::string(const std::string& request)>;

    explicit LoopbackServer(Answer answer, Security security = Security::None);
    ~LoopbackServer();

    std::string Url(const std::string& path = "/") const;
    std::vector<std::string> Requests() const; // each with head and body, as it came

    static std::string Reply(int status, const std::string& body, const std::string& headers = {});

private:
    struct Connection;

    void Serve();
    void Talk(Connection& connection);

    Answer m_answer;
    ssl_ctx_st* m_tls = nullptr;
    int m_socket = -1;
    int m_port = 0;
    std::vector<int> m_silent;
    mutable std::mutex m_mutex;
    std::vector<std::string> m_requests;
    std::thread m_thread;
};

} // namespace engine
