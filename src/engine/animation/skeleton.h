#pragma once

#include <memory>

#include "engine/animation/moving.h"
#include "engine/animation/skeleton_data.h"
#include "engine/assets/picture_user.h"
#include "engine/core/effect.h"
#include "engine/core/listeners.h"
#include "engine/render/drawable.h"
#include "engine/ui/graphic.h"

namespace engine {

class SkeletonPose;

// The moving figure: skins, tracks, slots. Both `SkeletonRenderer` (world) and `SkeletonGraphic` (interface) are one.
// A name that doesn't exist is no error: nothing plays, nothing is worn.
class SkeletonPlayer : public EffectPart, protected Moving, public PictureUser
{
public:
    ~SkeletonPlayer() override;

    Ptr<SkeletonData> Data() const { return m_data; }
    void SetData(Ptr<SkeletonData> data); // starts anew, in the default skin

    // Skins
    void SetSkin(std::shared_ptr<Skin> skin); // null = the default skin alone
    void SetSkin(std::string_view name);
    std::shared_ptr<Skin> GetSkin() const;
    void SetSlotsToSetup(); // each slot shows what it does at rest; for after a change of skin
    void SetAttachment(std::string_view slot, std::string_view attachment); // "" = nothing
    Color SlotColor(std::string_view slot) const;                           // of this figure alone
    void SetSlotColor(std::string_view slot, const Color& color);

    // Tracks. "" stops what plays; the figure stays as it stands then.
    void Play(std::string_view animation, bool loops, int track = 0);
    // For a hidden figure, to begin with when it is shown.
    void SetStartAnimation(std::string_view animation, bool loops = true);
    void ClearTrack(int track = 0);
    void ClearTracks();
    std::string Playing(int track = 0) const; // also once it has ended
    bool IsPlaying() const override;          // on any track
    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; }

    // At the end of every loop; never for an animation that was replaced or cleared before it ended. The same listener
    // added twice counts once.
    struct Notice
    {
        int track;
        std::string animation;
        std::string event; // named marks on the time line
    };
    void ListenComplete(const Action<const Notice&>& listener) { m_onComplete.Add(listener); }
    void StopListeningComplete(const Action<const Notice&>& listener) { m_onComplete.Remove(listener); }
    void ListenEvent(const Action<const Notice&>& listener) { m_onEvent.Add(listener); }

    Vec2 BonePosition(std::string_view bone) const; // in the figure's own units
    Box Bounds() const;                             // of what is worn now

protected:
    SkeletonPlayer();
    void SetUp(); // as its fields say
    void Begin();
    virtual void PoseChanged() = 0;

    std::unique_ptr<SkeletonPose> m_pose;
    Ptr<SkeletonData> m_data;
    std::string m_startAnimation;
    std::string m_startSkins; // a mixture, with blanks between their names
    bool m_startLoops = true;

private:
    void WantPictures() const override;
    std::shared_ptr<Skin> StartSkin() const;
    void Move() override;
    void TellNotices() override;

    float m_speed = 1;
    Listeners<const Notice&> m_onComplete, m_onEvent;
};

class SkeletonRenderer : public Renderer, public SkeletonPlayer
{
    FIELDS(SkeletonRenderer, Renderer, m_data, m_startAnimation, m_startLoops, m_startSkins)
public:
    static constexpr float unitsPerWorld = 100; // of the figure's

    void Draw(DrawList& list) override;

protected:
    void Created() override { SetUp(); }
    void Activated() override;
    void Deactivated() override;
    void PoseChanged() override {}

private:
    std::vector<Vertex> m_vertices; // keeps its memory
};

class SkeletonGraphic : public Graphic, public SkeletonPlayer
{
    FIELDS(SkeletonGraphic, Graphic, m_data, m_startAnimation, m_startLoops, m_startSkins)
public:
    void BuildMesh(Mesh& mesh) override;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void PoseChanged() override { MeshChanged(); }
    void AddTo(DrawList& list, const Look& look, std::span<const Vertex> vertices,
               std::span<const uint16_t> indices) const override;
};

} // namespace engine
