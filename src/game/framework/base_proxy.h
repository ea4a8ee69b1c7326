#pragma once

#include <string>
#include <string_view>

#include "engine/core/tracked.h"
#include "engine/io/json.h"

namespace NerioGame {

// Keeps one kind of the player's state: a model that is read whole from the settings under the proxy's name, and
// written back whole after every change.
class BaseProxy : public engine::Tracked
{
public:
    static constexpr std::string_view NAME = "Proxy";

    const std::string& ProxyName() const { return m_proxyName; }
    virtual void OnRegister() = 0;
    virtual void OnRemove() {}

protected:
    explicit BaseProxy(std::string_view proxyName);
    virtual void Save(); // brings the settings to the disk

    // A text that can't be read is set aside under a second key, and the game goes on with defaults.
    std::string StoredText() const;
    void SetAside(std::string_view text, std::string_view reason) const;
    void Store(const std::string& text);

private:
    std::string m_proxyName;
};

// The same with its model, any record with FIELDS.
template<class M> class ProxyOf : public BaseProxy
{
public:
    M& Model() { return m_model; }
    const M& Model() const { return m_model; }
    void OnRegister() override {}

protected:
    // `fresh` is what a new player has; a stored record's missing members keep what `M` is made with.
    explicit ProxyOf(std::string_view proxyName, const M& fresh = M()) : BaseProxy(proxyName)
    {
        std::string text = StoredText();
        m_isNew = text.empty();
        if (!text.empty()) {
            try {
                engine::ReadJson(text, m_model);
            } catch (const std::exception& reason) {
                SetAside(text, reason.what());
                m_isNew = true;
            }
        }
        if (!m_isNew) return;
        m_model = fresh;
        ProxyOf::Save(); // after the first start every key exists
    }
    void Save() override
    {
        Store(engine::WriteJson(m_model));
        BaseProxy::Save();
    }
    bool IsNew() const { return m_isNew; }

private:
    M m_model;
    bool m_isNew = false;
};

} // namespace NerioGame
