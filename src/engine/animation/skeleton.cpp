/*
 * Drives a figure through its SkeletonPose and draws the pieces that the pose yields, in the world
 * or in the interface. SkeletonPlayer looks up names, hands the results to the pose and calls
 * PoseChanged; the graphic then rebuilds its mesh, while the renderer does nothing, as it reads
 * the pieces at each draw. Created applies the fields, Activated begins playing and Deactivated
 * stops the movement. While active, Move advances the pose and TellNotices reports afterwards what
 * was passed.
 */
#include "engine/animation/skeleton.h"

#include "engine/animation/skeleton_pose.h"
#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/text.h"

namespace engine {

REGISTER_TYPE(SkeletonRenderer);
REGISTER_TYPE(SkeletonGraphic);

SkeletonPlayer::SkeletonPlayer() : m_pose(std::make_unique<SkeletonPose>()) {}

SkeletonPlayer::~SkeletonPlayer() = default;

void SkeletonPlayer::SetUp()
{
    SetData(m_data);
    // Has to follow SetData, which starts anew in the default skin.
    if (!m_startSkins.empty()) SetSkin(StartSkin());
}

std::shared_ptr<Skin> SkeletonPlayer::StartSkin() const
{
    // A new skin, so that merging leaves the data's own skins as they are. With "body hat", a part
    // of hat replaces one of body that has the same slot and name.
    auto mixed = std::make_shared<Skin>();
    for (std::string_view name : Split(m_startSkins, ' ')) {
        if (auto skin = m_data ? m_data->FindSkin(name) : nullptr) mixed->Merge(*skin);
    }
    return mixed;
}

// Loads the pictures of what the figure wears or begins in, not of all that it could wear.
void SkeletonPlayer::WantPictures() const
{
    if (!m_data) return;
    auto worn = GetSkin();
    for (auto& skin : {m_data->content->defaultSkin, worn ? worn : StartSkin()}) {
        for (const Skin::Key& key : skin->Keys()) {
            const SkeletonPart* part = skin->Find(key.slot, key.name);
            // A part that goes with another slot is loaded only if the worn skin fills that slot;
            // without a worn skin none of these are loaded.
            bool isShown = part->with < 0 || (worn && !worn->IsEmpty(part->with));
            if (part->sprite && isShown) Assets::Load<Sprite>(part->sprite->name);
        }
    }
}

void SkeletonPlayer::SetStartAnimation(std::string_view animation, bool loops)
{
    m_startAnimation = animation;
    m_startLoops = loops;
}

void SkeletonPlayer::Begin()
{
    // A track that already holds an animation goes on, so hiding and showing doesn't restart it,
    // and an earlier Play wins over the start animation.
    if (!m_pose->Playing(0)) Play(m_startAnimation, m_startLoops);
    StartMoving();
}

void SkeletonPlayer::SetData(Ptr<SkeletonData> data)
{
    m_data = data;
    m_pose->SetData(data);
    PoseChanged();
}

void SkeletonPlayer::SetSkin(std::shared_ptr<Skin> skin)
{
    m_pose->SetSkin(std::move(skin));
    PoseChanged();
}

void SkeletonPlayer::SetSkin(std::string_view name)
{
    SetSkin(m_data ? m_data->FindSkin(name) : nullptr);
}

std::shared_ptr<Skin> SkeletonPlayer::GetSkin() const
{
    return m_pose->GetSkin();
}

void SkeletonPlayer::SetSlotsToSetup()
{
    m_pose->SetSlotsToSetup();
    PoseChanged();
}

void SkeletonPlayer::SetAttachment(std::string_view slot, std::string_view attachment)
{
    int index = m_data ? m_data->FindSlot(slot) : -1;
    if (index < 0) return;
    m_pose->SetAttachment(index, attachment);
    PoseChanged();
}

Color SkeletonPlayer::SlotColor(std::string_view slot) const
{
    return m_pose->SlotColor(m_data ? m_data->FindSlot(slot) : -1);
}

void SkeletonPlayer::SetSlotColor(std::string_view slot, const Color& color)
{
    int index = m_data ? m_data->FindSlot(slot) : -1;
    if (index < 0) return;
    m_pose->SetSlotColor(index, color);
    PoseChanged();
}

void SkeletonPlayer::Play(std::string_view animation, bool loops, int track)
{
    if (animation.empty()) return ClearTrack(track);
    auto* found = m_data ? m_data->content->FindAnimation(animation) : nullptr;
    // An unknown name leaves the track as it is, whereas an empty one clears it.
    if (!found) return;
    m_pose->Play(track, *found, loops);
    PoseChanged();
}

void SkeletonPlayer::ClearTrack(int track)
{
    m_pose->Clear(track);
}

void SkeletonPlayer::ClearTracks()
{
    m_pose->ClearAll();
}

std::string SkeletonPlayer::Playing(int track) const
{
    const SkeletonAnimation* playing = m_pose->Playing(track);
    return playing ? playing->name : std::string();
}

bool SkeletonPlayer::IsPlaying() const
{
    return IsMoving() && m_pose->IsPlaying();
}

void SkeletonPlayer::Move()
{
    if (m_pose->Advance(Clock::Delta() * m_speed)) PoseChanged();
}

void SkeletonPlayer::TellNotices()
{
    // Taken one at a time, because a listener may change or stop the figure in between. A mark
    // makes it an event, none a completed run. Once a listener has stopped the figure, the rest is
    // forgotten instead of being told when it moves again.
    while (auto happening = m_pose->TakeHappening()) {
        auto& [track, run, animation, mark] = *happening;
        (mark ? m_onEvent : m_onComplete).Tell({track, animation->name, mark ? *mark : std::string()});
        if (!IsMoving()) m_pose->ForgetHappenings();
    }
}

Vec2 SkeletonPlayer::BonePosition(std::string_view bone) const
{
    int index = m_data ? m_data->FindBone(bone) : -1;
    return index < 0 ? Vec2(0) : m_pose->BonePosition(index);
}

Box SkeletonPlayer::Bounds() const
{
    return m_pose->Bounds();
}

void SkeletonRenderer::Activated()
{
    Renderer::Activated();
    Begin();
}

void SkeletonRenderer::Deactivated()
{
    StopMoving();
    Renderer::Deactivated();
}

void SkeletonRenderer::Draw(DrawList& list)
{
    const Mat4& toWorld = Owner().ToWorld();
    for (const SkeletonPose::Piece& piece : m_pose->Pieces()) {
        // A copy, as the pose's mesh must stay in the figure's units for the next draw. A vertex
        // at x = 250 becomes 2.5 before `toWorld` applies.
        m_vertices = piece.mesh.vertices;
        for (Vertex& vertex : m_vertices) {
            vertex.position = toWorld * Vec4(vertex.position / unitsPerWorld, 1);
            vertex.color = ToBytes(FromBytes(vertex.color) * m_tint);
        }
        list.Add({.texture = piece.texture, .material = m_material.Get()}, m_vertices, piece.mesh.indices);
    }
}

void SkeletonGraphic::Created()
{
    Graphic::Created();
    SetUp();
}

void SkeletonGraphic::Activated()
{
    Graphic::Activated();
    Begin();
}

void SkeletonGraphic::Deactivated()
{
    StopMoving();
    Graphic::Deactivated();
}

void SkeletonGraphic::BuildMesh(Mesh& mesh)
{
    for (const SkeletonPose::Piece& piece : m_pose->Pieces()) {
        size_t first = mesh.vertices.size();
        mesh.vertices.insert(mesh.vertices.end(), piece.mesh.vertices.begin(), piece.mesh.vertices.end());
        // Each piece counts its indices from 0; after a first piece of 4 vertices, index 0 of the
        // second becomes 4. With 16 bits, the indices can reach at most 65536 vertices in all.
        for (uint16_t index : piece.mesh.indices) mesh.indices.push_back(static_cast<uint16_t>(first + index));
    }
}

// Adds each piece separately, since each has its own texture. The vertices are expected in the
// order in which BuildMesh joined them: pieces of 4 and 6 take 0 to 3 and 4 to 9. Within such a
// run the piece's own indices fit, so the joined ones aren't needed.
void SkeletonGraphic::AddTo(DrawList& list, const Look& look, std::span<const Vertex> vertices,
                            std::span<const uint16_t>) const
{
    Look own = look;
    for (const SkeletonPose::Piece& piece : m_pose->Pieces()) {
        if (piece.mesh.vertices.size() > vertices.size()) return; // a modifier took some away
        own.texture = piece.texture;
        list.Add(own, vertices.first(piece.mesh.vertices.size()), piece.mesh.indices);
        vertices = vertices.subspan(piece.mesh.vertices.size());
    }
}

} // namespace engine
