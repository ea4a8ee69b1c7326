#pragma once

#include "game/dressup/minitasks/mini_task_figure.h"

namespace NerioGame {

struct DRSpecialTaskSkin;

// The figure of a special task: a bowl, a face, stones. It shows what she chose in earlier special tasks, too.
class DifferTaskCommonSpineManager : public MiniTaskFigure
{
    FIELDS(DifferTaskCommonSpineManager, MiniTaskFigure, figurePlace, BananaParticle, AloeVeraParticle,
           RaspberryParticle)
public:
    Ptr<DRSpecialTaskSkin> CurrentSelectSkinModel;

    void Init(int32_t specialSpineId); // a new figure; without one, or its drawing, the game goes on unseen
    // Shows a choice; some types of tasks keep it a surprise. The animation goes with the choosing.
    void ChangeSkin(int32_t type, const std::string& path, std::string_view animationSkinPath = {},
                    std::string_view animationName = {});
    void AddSkinPath(const std::string& path); // for good
    void StartAnimation(std::string_view animationName, std::string_view animationSkinPath);

private:
    void UpdateSkin(const std::string& path = {}, std::string_view animationSkinPath = {},
                    std::string_view animationName = {});
    void StopPouring();
    Ref<Object> GetCurrentParticle() const;
    void OnSpineEvent(const SkeletonPlayer::Notice& notice);

    Ref<Object> figurePlace;
    Ref<Object> BananaParticle, AloeVeraParticle, RaspberryParticle; // of what is being poured
    std::string defaultSkinName, currentSkinPath;
    int32_t currentType = 0;
};

} // namespace NerioGame
