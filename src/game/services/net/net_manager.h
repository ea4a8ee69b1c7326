#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/ordered_map.h"
#include "engine/core/record.h"
#include "engine/core/routine.h"
#include "engine/io/http.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/services/net/net_request.h"

namespace NerioGame {

using CookieDic = OrderedMap<std::string, std::string>;

// Requests to the game's server.
class NetManager
{
public:
    // Answers true when a reply will do; otherwise the request is sent again.
    template<class T> using ResponseCheckAction = Func<bool, const NetResponse<T>&>;

    // The promise takes every reply, also one with an error code; it is rejected when none came or none can be read.
    template<class T, class Request>
    static Promise<NetResponse<T>> Post(std::string_view path, const Request& requestBody, int retries = 0,
                                        float retrySecondsDelay = 2, ResponseCheckAction<T> responseCheckAction = {},
                                        const CookieDic& cookieDic = {})
    {
        Shipment shipment{std::string(path), WriteJson(requestBody), retries, retrySecondsDelay};
        auto call = std::make_shared<Call<T>>(std::move(shipment), std::move(responseCheckAction));
        call->Send(cookieDic);
        return call->promise;
    }
    static constexpr std::string_view GetToken() { return "null"; }

private:
    struct Shipment
    {
        std::string path, json;
        int retries = 0;
        float retrySecondsDelay = 0;
    };
    static std::shared_ptr<HttpCall> Send(const Shipment& shipment, const CookieDic& cookieDic);

    // One request until its promise is settled; what waits for its answer keeps it alive.
    template<class T> class Call : public Record
    {
    public:
        Call(Shipment shipment, ResponseCheckAction<T> check) : shipment(std::move(shipment)), check(check) {}

        void Send(const CookieDic& cookieDic)
        {
            auto self = Shared(this);
            NetManager::Send(shipment, cookieDic)
                ->Answer()
                .Then(Bind(this, [self](const HttpAnswer& answer) { self->Take(answer); }))
                .Catch(Bind(this, [self](const std::string& error) { self->Fail(error); }));
        }

        Promise<NetResponse<T>> promise;

    private:
        void Take(const HttpAnswer& answer)
        {
            NetResponse<T> reply;
            try {
                ReadJson(answer.body, reply);
            } catch (const std::exception& reason) {
                return Fail(reason.what());
            }
            if (shipment.retries < 1 || !check || check(reply))
                promise.Resolve(std::move(reply));
            else
                StartRoutine(SendAgain());
        }
        void Fail(const std::string& error) { promise.Reject(error); }
        Routine SendAgain()
        {
            co_await Seconds(shipment.retrySecondsDelay);
            --shipment.retries;
            Send({});
        }

        Shipment shipment;
        ResponseCheckAction<T> check;
    };
};

// Where the server is. Requests go out before any configuration is loaded, so the addresses stand here.
struct NetConstant
{
    static constexpr std::string_view TEST_URL = "https://test-api.nerio.example";
    static constexpr std::string_view RELEASE_URL = "https://api.nerio.example";
    static constexpr std::string_view TIME_URL = "https://www.nerio.example";      // any page: its date is read
    static constexpr std::string_view STORE_URL = "https://www.nerio.example/app"; // where newer versions are
    static std::string_view URL();
};

// The token of a signed-in player.
struct AuthTokenStore
{
    static constexpr std::string_view DEFAULT_TOKEN = "00000000-0000-0000-0000-000000000000";

    static std::string GetToken();
    static void SetToken(std::string_view token);
    static void SetDefaultCookieHeader(); // sent with every request that brings no cookies of its own
};

// Requests could be made ahead of time here; none is.
struct HttpResponseCache : Singleton<HttpResponseCache>
{
    void PreRequest() {}
};

} // namespace NerioGame
