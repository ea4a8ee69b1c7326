/*
 * Runs a small HTTP server on a loopback port from a background thread, over plain sockets or TLS.
 * The constructor binds the socket and starts the thread, and Serve then accepts one connection at
 * a time and hands it to Talk. Talk reads until the request is whole, records it under the mutex,
 * asks the test's function and writes its answer. An unanswered socket is kept in m_silent until
 * the destructor has stopped the thread and closes it.
 */
#include "tests/engine/io/loopback_server.h"

#include <netinet/in.h>
#include <openssl/ssl.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {

namespace {

// A certificate that no authority has signed.
SSL_CTX* MakeTls()
{
    EVP_PKEY* key = EVP_EC_gen("P-256");
    X509* certificate = X509_new();
    ASN1_INTEGER_set(X509_get_serialNumber(certificate), 1);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_NAME* name = X509_get_subject_name(certificate);
    auto* host = reinterpret_cast<const unsigned char*>("127.0.0.1");
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, host, -1, -1, 0);
    // Issuer and subject are the same name, and the key signs its own certificate.
    X509_set_issuer_name(certificate, name);
    X509_sign(certificate, key, EVP_sha256());

    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(context, certificate);
    SSL_CTX_use_PrivateKey(context, key);
    // The context holds its own references to both, so these can be released here.
    X509_free(certificate);
    EVP_PKEY_free(key);
    return context;
}

bool IsWhole(const std::string& request)
{
    size_t head = request.find("\r\n\r\n");
    if (head == std::string::npos) return false;
    // Without the header, length is npos, the largest value, so it isn't below head and the body
    // counts as empty. The same test ignores the words when they stand in the body. With head at
    // 50 and a length of 10, the request is whole at 64 bytes.
    size_t length = ToLower(request).find("content-length: ");
    size_t body = length < head ? std::stoul(request.substr(length + 16)) : 0;
    return request.size() >= head + 4 + body;
}

} // namespace

struct LoopbackServer::Connection
{
    int socket;
    SSL* tls = nullptr;

    int Read(char* bytes, int size) { return tls ? SSL_read(tls, bytes, size) : recv(socket, bytes, size, 0); }
    void Write(const std::string& text)
    {
        if (tls)
            SSL_write(tls, text.data(), text.size());
        else
            send(socket, text.data(), text.size(), MSG_NOSIGNAL);
    }
};

LoopbackServer::LoopbackServer(Answer answer, Security security) : m_answer(std::move(answer))
{
    if (security == Security::SelfSigned) m_tls = MakeTls();
    // The port stays 0, so the system picks a free one, which getsockname reads back below.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    m_socket = socket(AF_INET, SOCK_STREAM, 0);
    bind(m_socket, reinterpret_cast<sockaddr*>(&address), size);
    listen(m_socket, 16);
    getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
    m_port = ntohs(address.sin_port);
    // Started last, because Serve uses the socket and the TLS context at once.
    m_thread = std::thread([this] { Serve(); });
}

LoopbackServer::~LoopbackServer()
{
    // Makes the waiting accept fail, which ends the loop in Serve. Only after the join may
    // m_silent be read without a lock.
    shutdown(m_socket, SHUT_RDWR);
    m_thread.join();
    for (int silent : m_silent) close(silent);
    close(m_socket);
    SSL_CTX_free(m_tls);
}

std::string LoopbackServer::Url(const std::string& path) const
{
    return Format("{}://127.0.0.1:{}{}", m_tls ? "https" : "http", m_port, path);
}

std::vector<std::string> LoopbackServer::Requests() const
{
    std::lock_guard lock(m_mutex);
    return m_requests;
}

// Each extra header must bring its own line end, since only the blank line follows them.
std::string LoopbackServer::Reply(int status, const std::string& body, const std::string& headers)
{
    return Format("HTTP/1.1 {} Status\r\nContent-Length: {}\r\nConnection: close\r\n{}\r\n{}", status, body.size(),
                  headers, body);
}

void LoopbackServer::Serve()
{
    for (int client; (client = accept(m_socket, nullptr, nullptr)) >= 0;) {
        Connection connection{client};
        if (m_tls) {
            connection.tls = SSL_new(m_tls);
            SSL_set_fd(connection.tls, client);
            SSL_accept(connection.tls);
        }
        Talk(connection);
        // Does nothing on null, and leaves the socket open, which a silent connection needs.
        SSL_free(connection.tls);
    }
}

void LoopbackServer::Talk(Connection& connection)
{
    std::string request;
    char bytes[4096];
    for (int got; !IsWhole(request) && (got = connection.Read(bytes, sizeof bytes)) > 0;) request.append(bytes, got);
    if (IsWhole(request)) {
        {
            // Released before the answer is asked for, so the test's function may itself call
            // Requests.
            std::lock_guard lock(m_mutex);
            m_requests.push_back(request);
        }
        std::string answer = m_answer(request);
        if (answer.empty()) return m_silent.push_back(connection.socket);
        connection.Write(answer);
    }
    close(connection.socket);
}

} // namespace engine
