#pragma once

#include <string>
#include <string_view>

#include "engine/core/text.h"
#include "engine/core/tracked.h"
#include "engine/io/json.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Keeps one kind of the player's state: a model that is read whole from the settings under the proxy's name, and
// written back whole after every change.
class BaseProxy : public Tracked
{
public:
    static constexpr std::string_view NAME = "Proxy";

    const std::string& ProxyName() const { return proxyName; }
    virtual void OnRegister() = 0;
    virtual void OnRemove() {}

protected:
    explicit BaseProxy(std::string_view proxyName);
    virtual void Save(); // brings the settings to the disk

    // A text that can't be read, or not all of it, is set aside under a second key before it is written over.
    std::string StoredText() const;
    void SetAside(std::string_view text, std::string_view reason) const;
    void Store(const std::string& text);

private:
    std::string proxyName;
};

// The same with its model, any record with FIELDS.
template<class M> class ProxyOf : public BaseProxy
{
public:
    M& Model() { return model; }
    const M& Model() const { return model; }
    void OnRegister() override {}

protected:
    // `fresh` is what a new player has. It stands in for members of a stored record that make no sense; missing ones
    // keep what `M` is made with.
    explicit ProxyOf(std::string_view proxyName, const M& fresh = M()) : BaseProxy(proxyName)
    {
        std::string text = StoredText(), problems;
        isNew = text.empty();
        if (!isNew) {
            try {
                problems = engine::Join(ReadSavedJson(text, model, fresh), ", ");
            } catch (const std::exception& reason) {
                problems = reason.what();
                isNew = true;
            }
        }
        if (!problems.empty()) SetAside(text, problems);
        if (isNew) model = fresh;
        if (isNew || !problems.empty()) ProxyOf::Save(); // after the first start every key exists
    }
    void Save() override
    {
        Store(WriteJson(model));
        BaseProxy::Save();
    }
    bool IsNew() const { return isNew; }

private:
    M model;
    bool isNew = false;
};

} // namespace NerioGame
