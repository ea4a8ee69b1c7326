#pragma once

#include <cstdint>
#include <string>

#include <nlohmann/json_fwd.hpp>

namespace NerioGame {

// Questions that a feature may answer otherwise, with harmless answers: yes, no, no text, and data that is let go by.
// Each further hook is of one of these four kinds.
class NoOpHooksBase
{
public:
    virtual ~NoOpHooksBase() = default;

    virtual int32_t YesByDefault() const { return 1; }
    virtual int32_t NoByDefault() const { return 0; }
    virtual std::string TextByDefault() const { return {}; }
    virtual void HandleData(const nlohmann::ordered_json* /*data*/) {}
};

// For data that comes as parsed JSON; its own questions have one answer.
class JsonNoOpHooks : public NoOpHooksBase
{
public:
    int32_t YesByDefault() const override { return primaryValue; }
    int32_t NoByDefault() const override { return primaryValue; }

protected:
    int32_t primaryValue = 0;
};

} // namespace NerioGame
