#pragma once

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

struct ssl_ctx_st;

namespace engine {

// A web server of this machine for one test. It answers one request after the other with what the test's function
// makes of it; no answer means that the connection stays open until the server goes.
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
    std::vector<std::string> Requests() const; // head and body, as they came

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
