#pragma once

#include <deque>
#include <map>
#include <span>

#include "engine/animation/play_head.h"
#include "engine/animation/skeleton_content.h"
#include "engine/render/vertex.h"

namespace engine {

// One figure's state: what it wears, what plays on it, and where that puts every corner. Knows no object.
// After its tracks are cleared it stays as it stands.
class SkeletonPose
{
public:
    void SetData(Ptr<SkeletonData> data);
    Ptr<SkeletonData> Data() const { return m_data; }

    void SetSkin(std::shared_ptr<Skin> skin);
    const std::shared_ptr<Skin>& GetSkin() const { return m_skin; }
    void SetSlotsToSetup();
    void SetAttachment(int slot, std::string_view attachment);
    Color SlotColor(int slot) const { return slot < 0 ? Color() : m_slots[slot].color; }
    void SetSlotColor(int slot, const Color& color);

    void Play(int track, const SkeletonAnimation& animation, bool loops);

    void Clear(int track);
    void ClearAll();
    const SkeletonAnimation* Playing(int track) const; // also once it has ended
    bool IsPlaying() const;                            // any that hasn't

    bool Advance(double seconds); // false when nothing moved

    // What happened while it advanced, in order. Tracks that were replaced or cleared since are left out.
    struct Happening
    {
        int track;
        uint64_t run;
        const SkeletonAnimation* animation;
        const std::string* mark; // null = it completed
    };
    std::optional<Happening> TakeHappening();
    void ForgetHappenings() { m_happenings.clear(); }

    // The corners of all that is worn, back to front, in the figure's own units; neighbours in one texture together.
    struct Piece
    {
        const Texture* texture;
        Mesh mesh;
    };
    std::span<const Piece> Pieces();
    Vec2 BonePosition(int bone);
    Box Bounds();

private:
    struct Affine
    {
        Vec2 x{1, 0}, y{0, 1}, origin{0};
        Vec2 operator()(Vec2 p) const { return x * p.x + y * p.y + origin; }
        Affine operator*(const Affine& inner) const;
    };
    struct Bone
    {
        float angle = 0; // degrees, clockwise
        Vec2 offset{0}, scale{1};
        const void* movedBy = nullptr; // the track that moved it last
    };
    struct Slot
    {
        Color color;       // of this figure alone
        std::string shows; // by itself
        const std::string* animated = nullptr;
        float alpha = 1;
        bool isHidden = false;             // by something worn
        const std::string* worn = nullptr; // what something worn lets it show
    };
    struct Track
    {
        const SkeletonAnimation* animation;
        bool loops;
        uint64_t run;
        PlayHead head = {};
    };

    void Pose();
    void Apply(const Track& track);
    void PlaceBones();
    void TurnAsWorn();
    void ShowAsWorn();
    template<class Function> void ForEachWornPart(const Function& function) const;
    void Build();
    Piece& PieceOf(const Texture* texture);
    void AddPart(const SkeletonPart& part, const Color& color);
    const SkeletonPart* Shown(size_t slot) const;

    Ptr<SkeletonData> m_data;
    std::shared_ptr<Skin> m_skin;
    std::map<int, Track> m_tracks;
    uint64_t m_runs = 0;
    std::deque<Happening> m_happenings;
    std::vector<Bone> m_bones;
    std::vector<Slot> m_slots;
    std::vector<Affine> m_places; // of the bones
    std::vector<float> m_turns;   // of the bones, degrees that worn parts add
    std::vector<Piece> m_pieces;
    size_t m_pieceCount = 0; // pieces keep their memory
    bool m_isPosed = false, m_isBuilt = false;
};

} // namespace engine
