#pragma once

#include <memory>

#include "engine/animation/skeleton_data.h"
#include "engine/core/action.h"
#include "engine/render/drawable.h"
#include "engine/ui/graphic.h"

namespace engine {

class SkeletonPose;

// The moving figure: skins, tracks, slots. Both `SkeletonRenderer` (world) and `SkeletonGraphic` (interface) are one.
// A name that doesn't exist is no error: nothing plays, nothing is worn.
class SkeletonPlayer
{
public:
    virtual ~SkeletonPlayer();

    Ptr<SkeletonData> Data() const;
    void SetData(Ptr<SkeletonData> data);

    // Skins
    void SetSkin(std::shared_ptr<Skin> skin); // null = the default skin alone
    void SetSkin(std::string_view name);
    std::shared_ptr<Skin> GetSkin() const;
    void SetSlotsToSetup();                                                 // after a skin was changed
    void SetAttachment(std::string_view slot, std::string_view attachment); // "" = nothing
    Color SlotColor(std::string_view slot) const;                           // of this figure alone
    void SetSlotColor(std::string_view slot, const Color& color);

    // Tracks. "" stops what plays.
    void Play(std::string_view animation, bool loops, int track = 0);
    void ClearTrack(int track = 0);
    void ClearTracks();
    std::string Playing(int track = 0) const;
    float Speed() const;
    void SetSpeed(float speed);

    // At the end of every loop; never for an animation that was replaced or cleared before it ended. The same listener
    // added twice counts once.
    struct Notice
    {
        int track;
        std::string animation;
        std::string event; // named marks on the time line
    };
    void ListenComplete(const Action<const Notice&>& listener);
    void StopListeningComplete(const Action<const Notice&>& listener);
    void ListenEvent(const Action<const Notice&>& listener);
    void StopListeningEvent(const Action<const Notice&>& listener);

    Vec2 BonePosition(std::string_view bone) const; // in the figure's own units
    Box Bounds() const;                             // of what is worn now

protected:
    SkeletonPlayer();
    virtual void PoseChanged() = 0;
    std::unique_ptr<SkeletonPose> m_pose;
};

class SkeletonRenderer : public Drawable, public Tinted, public SkeletonPlayer
{
    FIELDS(SkeletonRenderer, Drawable, m_data, m_startAnimation, m_startLoops, m_startSkin, m_tint)
public:
    Color Tint() const override { return m_tint; }
    void SetTint(const Color& color) override;
    void Draw(DrawList& list) override;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void PoseChanged() override;

private:
    Ptr<SkeletonData> m_data;
    std::string m_startAnimation, m_startSkin;
    bool m_startLoops = true;
    Color m_tint;
};

class SkeletonGraphic : public Graphic, public SkeletonPlayer
{
    FIELDS(SkeletonGraphic, Graphic, m_data, m_startAnimation, m_startLoops, m_startSkin)
public:
    void BuildMesh(Mesh& mesh) override;
    const Texture* MainTexture() const override;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void PoseChanged() override;

private:
    Ptr<SkeletonData> m_data;
    std::string m_startAnimation, m_startSkin;
    bool m_startLoops = true;
};

} // namespace engine
