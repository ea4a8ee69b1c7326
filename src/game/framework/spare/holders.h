#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "engine/core/any.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What something in a scene is and where it stands
class EntityData
{
public:
    virtual ~EntityData() = default;

    int32_t Id() const { return m_Id; }
    int32_t TypeId() const { return m_TypeId; }

    Vec3 Position{0};
    Quat Rotation{1, 0, 0, 0};
    Vec3 Size{1};

protected:
    EntityData(int32_t entityId, int32_t typeId) : m_Id(entityId), m_TypeId(typeId) {}

private:
    int32_t m_Id, m_TypeId;
};

struct IdDataPair
{
    int32_t Id;
    Any Data;
};

// A change between two paths
struct PathModifyRecord
{
    int32_t ModifyType;
    std::string PathA, PathB;
};

} // namespace NerioGame
