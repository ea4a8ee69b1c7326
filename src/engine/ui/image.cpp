/*
 * Builds the meshes of pictures: whole, sliced, tiled or partly filled sprites, and plain
 * textures. Setters store a value and mark the mesh stale; `BuildMesh` later picks the way to draw
 * from `GetMode`. Filling has two paths: straight bars with borders shrink their box and keep
 * their ends, while all else is cut geometrically in `FillMesh`. That one works in shares of the
 * picture, from 0 to 1 with the origin at the lower left, and converts to positions and texture
 * coordinates at the last step.
 */
#include "engine/ui/image.h"

#include <algorithm>
#include <cmath>

#include "engine/core/fields.h"
#include "engine/render/sprite_mesh.h"

namespace engine {

REGISTER_TYPE(Image);
REGISTER_TYPE(RawImage);

void Image::SetSprite(Ptr<Sprite> sprite)
{
    if (sprite == m_sprite) return;
    m_sprite = sprite;
    m_ownSprite = nullptr;
    if (sprite && sprite->texture) sprite->texture->Ask();
    MeshChanged();
    // The sprite's size and borders feed `LeastSize` and `PreferredSize`, so the layout has to
    // measure again.
    if (IsRunning()) Layout::Changed(*Rect());
}

void Image::SetSprite(std::shared_ptr<Sprite> sprite)
{
    // Goes first, because it drops `m_ownSprite`. If the pointer is unchanged it returns early,
    // and only the ownership is taken over below.
    SetSprite(Ptr<Sprite>(sprite.get()));
    m_ownSprite = std::move(sprite);
}

Image::Mode Image::GetMode() const
{
    if (m_mode) return *m_mode;
    return m_sprite && m_sprite->borders != Edges() ? Mode::Sliced : Mode::Simple;
}

void Image::SetMode(Mode mode)
{
    m_mode = mode;
    MeshChanged();
}

void Image::SetFillAmount(float amount)
{
    // Clamped before the comparison, so setting 1.5 on a full image causes no rebuild.
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (amount == m_fillAmount) return;
    m_fillAmount = amount;
    MeshChanged();
}

void Image::SetFill(FillMethod method, int origin, bool clockwise)
{
    // Also switches the mode, so a caller need not call `SetMode` as well.
    m_mode = Mode::Filled;
    m_fillMethod = method;
    m_fillOrigin = origin;
    m_fillClockwise = clockwise;
    MeshChanged();
}

void Image::SetKeepsAspect(bool keeps)
{
    m_keepsAspect = keeps;
    MeshChanged();
}

void Image::SetNativeSize()
{
    if (m_sprite) Rect()->SetSize(m_sprite->size);
}

float Image::LeastSize(int axis) const
{
    if (GetMode() != Mode::Sliced || !m_sprite) return 0;
    const Edges& borders = m_sprite->borders;
    // Borders of 20 and 20 at a scale of 0.5 need 20 units. The scale itself depends on the
    // present size of the rectangle.
    return (axis == 0 ? borders.Horizontal() : borders.Vertical()) * SliceScale();
}

float Image::PreferredSize(int axis) const
{
    if (!m_sprite) return 0;
    return GetMode() == Mode::Sliced || GetMode() == Mode::Tiled ? LeastSize(axis) : m_sprite->size[axis];
}

const Texture* Image::MainTexture() const
{
    return m_sprite ? m_sprite->texture.get() : nullptr;
}

Box Image::DrawnBox() const
{
    Box box = Rect()->Local();
    if (!m_keepsAspect || !m_sprite || box.width <= 0 || box.height <= 0) return box;
    // The smaller ratio makes the whole picture fit, and the pivot shares out the space left over.
    // A 50 x 50 sprite in a 200 x 100 box is scaled by 2 to 100 x 100; with a pivot of 0.5 it
    // starts 50 units from the left.
    float scale = std::min(box.width / m_sprite->size.x, box.height / m_sprite->size.y);
    Vec2 size = m_sprite->size * scale;
    Vec2 left = (box.Size() - size) * Rect()->Pivot();
    return {box.x + left.x, box.y + left.y, size.x, size.y};
}

// Pieces whose borders leave no middle in their height (buttons, cells, bars) stretch in width only: they are scaled
// to the height first.
float Image::SliceScale() const
{
    // An explicit scale wins over everything below. Callers make sure that there is a sprite.
    if (m_sliceScale > 0) return m_sliceScale;
    const Edges& borders = m_sprite->borders;
    Vec2 size = Rect()->Size();
    // A sprite 60 high with borders of 30 and 30 has no middle, so in a rectangle 90 high it is
    // scaled by 1.5. The tolerance of 1 lets a single middle row count as none.
    bool keepsShape = borders.Vertical() > 0 && m_sprite->size.y - borders.Vertical() <= 1;
    if (keepsShape) return size.y / m_sprite->size.y;
    // Never shorter than the borders
    float fits = 1;
    // Borders that add up to 40 in a width of 20 are halved; they are never enlarged here.
    if (borders.Horizontal() > 0) fits = std::min(fits, size.x / borders.Horizontal());
    if (borders.Vertical() > 0) fits = std::min(fits, size.y / borders.Vertical());
    return fits;
}

void Image::BuildMesh(Mesh& mesh)
{
    // Only a filled image goes on without a sprite: `FillMesh` can cut a plain box too, whereas
    // the other modes dereference the sprite.
    if (!m_sprite && GetMode() != Mode::Filled) {
        mesh.AddQuad(Rect()->Local(), {0, 0, 1, 1}, Color32());
        return;
    }
    switch (GetMode()) {
    case Mode::Simple: AddSprite(mesh, *m_sprite, DrawnBox(), Color32()); break;
    case Mode::Sliced: AddSprite(mesh, *m_sprite, Rect()->Local(), Color32(), SpriteMode::Sliced, SliceScale()); break;
    case Mode::Tiled:
        AddSprite(mesh, *m_sprite, Rect()->Local(), Color32(), SpriteMode::Tiled, m_sliceScale > 0 ? m_sliceScale : 1);
        break;
    case Mode::Filled:
        if (FillsAsBar())
            AddSprite(mesh, *m_sprite, FilledPart(), Color32(), SpriteMode::Tiled, SliceScale());
        else
            FillMesh(mesh);
        break;
    }
}

bool Image::FillsAsBar() const
{
    bool isStraight = m_fillMethod == FillMethod::Horizontal || m_fillMethod == FillMethod::Vertical;
    return isStraight && m_sprite && m_sprite->borders != Edges();
}

Box Image::FilledPart() const
{
    Box all = Rect()->Local();
    Vec2 share(1), start(0);
    int axis = m_fillMethod == FillMethod::Horizontal ? 0 : 1;
    share[axis] = m_fillAmount;
    // Filling from the far end moves the start: a box from -100 to 100 filled to 0.25 from the
    // right begins at share 0.75 and covers 50 to 100.
    if (m_fillOrigin != 0) start[axis] = 1 - m_fillAmount;
    Vec2 corner = all.Position() + start * all.Size(), size = share * all.Size();
    return {corner.x, corner.y, size.x, size.y};
}

namespace {

// A quarter of the way round a point: from one side of a field to the next. In shares of the picture.
struct Quarter
{
    // `centre + from` is where the sweep starts, `centre + from + to` the field's outer corner,
    // and `centre + to` where the sweep ends.
    Vec2 centre, from, to; // the sides as ways from the centre
};

// The quarters that the filling runs through, clockwise.
std::vector<Quarter> QuartersOf(Image::FillMethod method, int origin)
{
    static constexpr Vec2 up(0, 1), right(1, 0), down(0, -1), left(-1, 0);
    static constexpr Vec2 clockwise[] = {down, left, up, right}; // beginning with the side of the origin
    // Keeps the table lookups in range, whatever origin was set.
    origin = std::clamp(origin, 0, 3);
    auto side = [origin](int turns) { return clockwise[(origin + turns) % 4]; };

    if (method == Image::FillMethod::Radial90) {
        static constexpr Vec2 corners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        // For the lower left corner the sweep runs from up to right.
        return {{corners[origin], side(2), side(3)}};
    }
    if (method == Image::FillMethod::Radial180) {
        // From the middle of a side; what lies along it reaches half as far.
        Vec2 middle = Vec2(0.5f) + side(0) * 0.5f;
        // From the bottom this is left to up, then up to right. The halved sides reach the edges,
        // as the centre lies midway between them.
        return {{middle, side(1) * 0.5f, side(2)}, {middle, side(2), side(3) * 0.5f}};
    }
    std::vector<Quarter> quarters;
    // The fourth quarter ends at `side(4)`, which wraps round to the side where the first began.
    for (int i = 0; i < 4; ++i) quarters.push_back({Vec2(0.5f), side(i) * 0.5f, side(i + 1) * 0.5f});
    return quarters;
}

} // namespace

void Image::FillMesh(Mesh& mesh) const
{
    Box box = DrawnBox(), uv{0, 0, 1, 1};
    if (m_sprite) {
        const Box& drawn = m_sprite->drawn;
        Vec2 scale = box.Size() / m_sprite->size;
        // The box shrinks to the part of the sprite that `drawn` covers. If the sprite is shown at
        // twice its size, a `drawn.x` of 10 moves the left edge by 20.
        box = {box.x + drawn.x * scale.x, box.y + drawn.y * scale.y, drawn.width * scale.x, drawn.height * scale.y};
        uv = m_sprite->uv;
    }
    auto at = [&](Vec2 share) {
        Vertex vertex;
        vertex.position = Vec3(box.Position() + share * box.Size(), 0);
        // Positions count upwards but the texture's rows downwards, so share 0 in height takes the
        // far end of `uv`.
        vertex.uv = {uv.x + share.x * uv.width, uv.y + (1 - share.y) * uv.height};
        return vertex;
    };

    if (m_fillAmount <= 0) return;
    if (m_fillMethod == FillMethod::Horizontal || m_fillMethod == FillMethod::Vertical) {
        int axis = m_fillMethod == FillMethod::Horizontal ? 0 : 1;
        Vec2 from(0), to(1);
        (m_fillOrigin == 0 ? to[axis] : from[axis]) = m_fillOrigin == 0 ? m_fillAmount : 1 - m_fillAmount;
        mesh.AddQuad({at(from), at({from.x, to.y}), at(to), at({to.x, from.y})});
        return;
    }

    auto quarters = QuartersOf(m_fillMethod, m_fillOrigin);
    if (!m_fillClockwise) {
        // Running anticlockwise needs both steps: the order of the quarters and the direction
        // within each. From the bottom, the last quarter, right to down, becomes the first, down
        // to right.
        std::ranges::reverse(quarters);
        for (Quarter& quarter : quarters) std::swap(quarter.from, quarter.to);
    }
    // Counted in quarters: 0.6 of a full circle is 2.4, so two whole quarters and 36 degrees of a
    // third.
    float left = m_fillAmount * static_cast<float>(quarters.size());
    for (const Quarter& quarter : quarters) {
        if (left <= 0) break;
        float angle = std::min(left, 1.0f) * pi / 2;
        left -= 1;
        Vec2 first = quarter.centre + quarter.from, corner = first + quarter.to;
        // Up to 45 degrees the sweep's ray ends on the side between `first` and the corner, and
        // one triangle is enough; the repeated point fills up the quad. The angle is taken as if
        // `from` and `to` were equally long, so it stretches with the picture.
        if (angle <= pi / 4) {
            Vec2 end = first + quarter.to * std::tan(angle);
            mesh.AddQuad({at(quarter.centre), at(first), at(end), at(end)});
        } else {
            // Past 45 degrees the corner is covered and the end slides from there towards `centre
            // + to`. At 60 degrees, tan 30 leaves it 0.58 of `from` away; at 90 nothing remains
            // and the quarter is full.
            Vec2 end = quarter.centre + quarter.to + quarter.from * std::tan(pi / 2 - angle);
            mesh.AddQuad({at(quarter.centre), at(first), at(corner), at(end)});
        }
    }
}

// Raw

void RawImage::SetUv(Box uv)
{
    m_uv = uv;
    MeshChanged();
}

void RawImage::BuildMesh(Mesh& mesh)
{
    // Turns fractions from the lower left into ones from the top: the lowest quarter, y 0 and
    // height 0.25, starts at 0.75.
    mesh.AddQuad(Rect()->Local(), {m_uv.x, 1 - m_uv.y - m_uv.height, m_uv.width, m_uv.height}, Color32());
}

} // namespace engine
