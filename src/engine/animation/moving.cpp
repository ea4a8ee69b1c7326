#include "engine/animation/moving.h"

#include <algorithm>
#include <vector>

#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"

namespace engine {

// Handlers stop and start others while the list is walked: who stops leaves a gap, who starts comes at the end.
struct MovingList
{
    std::vector<Moving*> all;

    template<void (Moving::*call)()> void Each(const char* place)
    {
        std::erase(all, nullptr);
        for (size_t i = 0, count = all.size(); i < count; ++i) {
            if (all[i]) Guarded(place, [&] { (all[i]->*call)(); });
        }
    }
    void MoveAll() { Each<&Moving::Move>("a moving figure"); }
    void TellAll() { Each<&Moving::TellNotices>("a figure's notice"); }
};

namespace {

PerRun<MovingList> moving;

const FrameHook moveAll(FrameStep::Figures, [] { moving->MoveAll(); });
const FrameHook tellAll(FrameStep::FigureNotices, [] { moving->TellAll(); });

} // namespace

void Moving::StartMoving()
{
    if (m_isMoving) return;
    m_isMoving = true;
    moving->all.push_back(this);
}

void Moving::StopMoving()
{
    if (!m_isMoving) return;
    m_isMoving = false;
    std::ranges::replace(moving->all, this, static_cast<Moving*>(nullptr));
}

} // namespace engine
