/*
 * Turns what plays on a figure and what it wears into textured meshes, and does so lazily. Changes
 * clear `m_isPosed` (bones) or just `m_isBuilt` (meshes), and `Pieces`, `Bounds` and
 * `BonePosition` redo what is out of date. Curves flow into `m_bones` and `m_slots`, then with the
 * turns of worn parts into `m_places`, and at last into `m_pieces`. `SetData` comes first, because
 * it sizes the arrays that bone and slot indices point into.
 */
#include "engine/animation/skeleton_pose.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int softRows = 10;

float TimeIn(float period, double time)
{
    return static_cast<float>(period > 0 ? std::fmod(time, period) : time);
}

} // namespace

// The inner one is applied first: `(a * b)(p)` equals `a(b(p))`. Axes are directions, so they get
// no origin added.
SkeletonPose::Affine SkeletonPose::Affine::operator*(const Affine& inner) const
{
    return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, (*this)(inner.origin)};
}

// Null data leaves the arrays empty. The tracks go too, and happenings still queued then match no
// track, so `TakeHappening` drops them.
void SkeletonPose::SetData(Ptr<SkeletonData> data)
{
    m_data = data;
    m_skin = nullptr;
    m_tracks.clear();
    m_bones.assign(data ? data->content->bones.size() : 0, {});
    m_slots.assign(data ? data->content->slots.size() : 0, {});
    m_places.resize(m_bones.size());
    SetSlotsToSetup();
}

// Worn parts may turn bones, so a new skin needs a new pose and not just new meshes.
void SkeletonPose::SetSkin(std::shared_ptr<Skin> skin)
{
    m_skin = std::move(skin);
    m_isPosed = false;
}

void SkeletonPose::SetSlotsToSetup()
{
    for (size_t i = 0; i < m_slots.size(); ++i) {
        m_slots[i].shows = m_data->content->slots[i].shows;
        m_slots[i].animated = nullptr;
        m_slots[i].alpha = 1;
    }
    m_isPosed = false;
}

// An animation or a worn face still goes before this name; see `Shown`.
void SkeletonPose::SetAttachment(int slot, std::string_view attachment)
{
    m_slots[slot].shows = attachment;
    m_isBuilt = false;
}

void SkeletonPose::SetSlotColor(int slot, const Color& color)
{
    m_slots[slot].color = color;
    m_isBuilt = false;
}

// Each start takes a fresh run number, which tells it from an earlier run of the same animation.
// The animation is kept by address and must outlive the track.
void SkeletonPose::Play(int track, const SkeletonAnimation& animation, bool loops)
{
    m_tracks.insert_or_assign(track, Track{&animation, loops, ++m_runs});
    m_isPosed = false;
}

// Leaves `m_isPosed` alone: the track's effect stays until something asks for a new pose, and
// beyond that if no track is left.
void SkeletonPose::Clear(int track)
{
    m_tracks.erase(track);
}

void SkeletonPose::ClearAll()
{
    m_tracks.clear();
}

const SkeletonAnimation* SkeletonPose::Playing(int track) const
{
    auto found = m_tracks.find(track);
    return found == m_tracks.end() ? nullptr : found->second.animation;
}

bool SkeletonPose::IsPlaying() const
{
    return std::ranges::any_of(m_tracks, [](auto& track) { return !track.second.head.HasEnded(); });
}

std::optional<SkeletonPose::Happening> SkeletonPose::TakeHappening()
{
    // If run 4 on track 0 queued a mark and `Play` then put run 5 there, the runs differ and the
    // mark is discarded.
    while (!m_happenings.empty()) {
        Happening happening = m_happenings.front();
        m_happenings.pop_front();
        auto track = m_tracks.find(happening.track);
        if (track != m_tracks.end() && track->second.run == happening.run) return happening;
    }
    return std::nullopt;
}

bool SkeletonPose::Advance(double seconds)
{
    bool moved = false;
    for (auto& [number, track] : m_tracks) {
        if (track.head.HasEnded()) continue;
        auto happened = [&, number = number, &track = track](const std::string* mark) {
            m_happenings.push_back({number, track.run, track.animation, mark});
        };
        track.head.Advance(
            seconds, track.animation->length, track.loops,
            [&](const PlayHead::Stretch& passed) {
                for (const SkeletonAnimation::Mark& mark : track.animation->marks) {
                    if (passed.Has(mark.time)) happened(&mark.name);
                }
            },
            [&] { happened(nullptr); });
        moved = true;
    }
    if (moved) m_isPosed = false;
    return moved;
}

// Poses the whole figure from rest, so that nothing of an animation stays behind when another takes over.
void SkeletonPose::Pose()
{
    if (m_tracks.empty()) return;
    std::ranges::fill(m_bones, Bone());
    for (Slot& slot : m_slots) {
        slot.animated = nullptr;
        slot.alpha = 1;
    }
    for (auto& [number, track] : m_tracks) Apply(track);
}

void SkeletonPose::Apply(const Track& track)
{
    for (const auto& [target, curves, period] : track.animation->bones) {
        float time = TimeIn(period, track.head.Time());
        Bone& bone = m_bones[target];
        // Wipes what lower tracks did; further lines of this track add up. If track 0 turns a bone
        // by 10 and track 1 has lines of 5 and 3, it ends at 8.
        if (bone.movedBy != &track) bone = {.movedBy = &track}; // a higher track's bones are its own
        bone.angle += curves.angle.At(time);
        bone.offset += Vec2(curves.x.At(time), curves.y.At(time));
        if (!curves.scaleX.IsEmpty()) bone.scale.x *= curves.scaleX.At(time);
        if (!curves.scaleY.IsEmpty()) bone.scale.y *= curves.scaleY.At(time);
    }
    for (const auto& [target, curves, period] : track.animation->slots) {
        float time = TimeIn(period, track.head.Time());
        if (!curves.shows.IsEmpty()) m_slots[target].animated = &curves.shows.At(time);
        if (!curves.alpha.IsEmpty()) m_slots[target].alpha = curves.alpha.At(time);
    }
}

void SkeletonPose::PlaceBones()
{
    if (m_isPosed) return;
    Pose();
    TurnAsWorn();
    // One pass is enough because parents come before their children: the reader looks up a parent
    // among the bones already read.
    for (size_t i = 0; i < m_bones.size(); ++i) {
        const Bone& bone = m_bones[i];
        const SkeletonBone& at = m_data->content->bones[i];
        // The angle is clockwise while y points up, hence the minus: 90 gives c = 0, s = -1, and
        // the x axis points down.
        float angle = -(bone.angle + m_turns[i]) * pi / 180, c = std::cos(angle), s = std::sin(angle);
        Affine own{Vec2(c, s) * bone.scale.x, Vec2(-s, c) * bone.scale.y};
        Vec2 joint = at.pivot + bone.offset;
        // A hanging bone takes just the position of its joint from the parent, not its turn or
        // scale.
        if (at.hangs) joint = m_places[at.parent](joint);
        // `own` has no origin yet, so this shifts the turned pivot onto the joint. A pivot at (10,
        // 0) turned by 90 lands at (0, -10); the origin (10, 10) brings it back.
        own.origin = joint - own(at.pivot);
        m_places[i] = at.parent < 0 || at.hangs ? own : m_places[at.parent] * own;
    }
    m_isPosed = true;
    m_isBuilt = false;
}

// The default skin goes first so that faces of the worn one overwrite its own. If both are the
// same it is visited once, or its turns would count twice.
template<class Function> void SkeletonPose::ForEachWornPart(const Function& function) const
{
    if (!m_data) return;
    m_data->content->defaultSkin->ForEachPart(function);
    if (m_skin && m_skin != m_data->content->defaultSkin) m_skin->ForEachPart(function);
}

// Kept apart from `m_bones`, which hold their values when there are no tracks; added there, the
// turns would grow with each new pose.
void SkeletonPose::TurnAsWorn()
{
    m_turns.assign(m_bones.size(), 0);
    ForEachWornPart([this](const SkeletonPart& part) {
        for (auto& [bone, angle] : part.turns) m_turns[bone] += angle;
    });
}

void SkeletonPose::ShowAsWorn()
{
    for (Slot& slot : m_slots) {
        slot.isHidden = false;
        slot.worn = nullptr;
    }
    ForEachWornPart([this](const SkeletonPart& part) {
        for (int slot : part.hides) m_slots[slot].isHidden = true;
        for (auto& face : part.shows) m_slots[face.slot].worn = &face.shows;
    });
}

std::span<const SkeletonPose::Piece> SkeletonPose::Pieces()
{
    // Must precede the check, since it clears `m_isBuilt` when it places the bones anew.
    PlaceBones();
    if (!m_isBuilt) Build();
    return {m_pieces.data(), m_pieceCount};
}

void SkeletonPose::Build()
{
    m_pieceCount = 0;
    ShowAsWorn();
    for (size_t i = 0; i < m_slots.size(); ++i) {
        if (m_slots[i].isHidden) continue;
        Color color = m_slots[i].color;
        color.a *= m_slots[i].alpha;
        const SkeletonPart* part = Shown(i);
        if (part && part->sprite && color.a > 0) AddPart(*part, color);
    }
    m_isBuilt = true;
}

const SkeletonPart* SkeletonPose::Shown(size_t slot) const
{
    int index = static_cast<int>(slot);
    const Skin& base = *m_data->content->defaultSkin;
    const Skin& worn = m_skin ? *m_skin : base;
    if (auto* standIn = (worn.IsEmpty(index) ? base : worn).FindStandIn(index, worn)) return standIn;
    const Slot& state = m_slots[slot];
    const std::string& name = state.animated ? *state.animated : state.worn ? *state.worn : state.shows;
    const SkeletonPart* part = worn.Find(index, name);
    return part ? part : base.Find(index, name);
}

// Joins with the last piece alone: textures A, A, B, A give three pieces, since putting the last A
// into the first would draw it behind B.
SkeletonPose::Piece& SkeletonPose::PieceOf(const Texture* texture)
{
    if (m_pieceCount > 0 && m_pieces[m_pieceCount - 1].texture == texture) return m_pieces[m_pieceCount - 1];
    if (m_pieceCount == m_pieces.size()) m_pieces.emplace_back();
    Piece& piece = m_pieces[m_pieceCount++];
    piece.texture = texture;
    piece.mesh.Clear();
    return piece;
}

// A strip of rows, so that a soft part can bend; a stiff one is a single row.
void SkeletonPose::AddPart(const SkeletonPart& part, const Color& color)
{
    const Sprite& sprite = *part.sprite;
    Mesh& mesh = PieceOf(sprite.texture.get()).mesh;
    const Affine& place = m_places[part.bone];
    bool isSoft = part.softBone >= 0;
    int rows = isSoft ? softRows : 1;
    auto first = static_cast<uint16_t>(mesh.vertices.size());
    Vec2 upperLeft = part.corner + Vec2(sprite.drawn.Left(), sprite.drawn.Top() - sprite.size.y);
    Vertex vertex{.color = ToBytes(color)};
    for (int row = 0; row <= rows; ++row) {
        float down = static_cast<float>(row) / rows;
        float y = upperLeft.y - down * sprite.drawn.height;
        // Works in either direction: from 200 to 100, y = 150 gives -50 / -100 = 0.5.
        float softness = isSoft ? std::clamp((y - part.softFrom) / (part.softTo - part.softFrom), 0.0f, 1.0f) : 0;
        for (int side = 0; side < 2; ++side) {
            Vec2 corner(upperLeft.x + side * sprite.drawn.width, y);
            Vec2 at = place(corner);
            // Smoothstep flattens the blend at both ends, so no kink shows where bending starts:
            // 0.25 becomes 0.15625.
            if (softness > 0) at = Lerp(at, m_places[part.softBone](corner), softness * softness * (3 - 2 * softness));
            vertex.position = Vec3(at, 0);
            vertex.uv = {sprite.uv.x + side * sprite.uv.width, sprite.uv.y + down * sprite.uv.height};
            mesh.vertices.push_back(vertex);
        }
    }
    for (int row = 0; row < rows; ++row) {
        int corner = first + 2 * row;
        // Corners 0 and 1 are the row's upper left and right, 2 and 3 the lower ones, which the
        // next row shares.
        for (int offset : {0, 1, 2, 1, 3, 2}) mesh.indices.push_back(static_cast<uint16_t>(corner + offset));
    }
}

Vec2 SkeletonPose::BonePosition(int bone)
{
    PlaceBones();
    return m_places[bone](m_data->content->bones[bone].pivot);
}

Box SkeletonPose::Bounds()
{
    Vec2 least{0}, most{0};
    bool isFirst = true;
    for (const Piece& piece : Pieces()) {
        for (const Vertex& vertex : piece.mesh.vertices) {
            Vec2 at(vertex.position);
            // The first corner replaces the zeros, which would otherwise pull the origin into the
            // box. Without corners the box is empty at 0 0.
            least = isFirst ? at : glm::min(least, at);
            most = isFirst ? at : glm::max(most, at);
            isFirst = false;
        }
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

} // namespace engine
