#pragma once

#include <string>
#include <string_view>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/in_scene.h"

namespace MatchGame::UI {

enum class EncourgeType : int32_t
{
    goalComplete
};

// A picture that cheers in the middle of a level and fades.
class EncourgeText : public Component
{
    FIELDS(EncourgeText, Component, encourgeImage, goalCompleteSprite)
public:
    void SetEncourgeType(EncourgeType type);
    void StartAnimation();

protected:
    void Activated() override;

private:
    Ref<Image> encourgeImage;
    Ptr<Sprite> goalCompleteSprite;
};

// Words over a level that come and go, and the dark behind a victory
class LevelMessageHandler : public InScene<LevelMessageHandler>
{
    FIELDS(LevelMessageHandler, Component, messageText, backgroundImage, mask)
public:
    void ShowMessage(std::string_view text, float seconds = 2); // what is shown already isn't begun anew
    void ShowMask();

private:
    Routine ComeAndGo(float seconds);
    void SetAlpha(float alpha);

    Ref<Text> messageText;
    Ref<Image> backgroundImage, mask;
    std::string shown;
};

} // namespace MatchGame::UI
