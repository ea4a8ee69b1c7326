/*
 * Builds a glow from a copy of the picture on a larger black ground, shown by a sibling with a
 * material of its own. `GenerateGlowObject` first has the sprite restored to its uncut size, then
 * enlarged, and places the result around the original. It does nothing while a glow exists, so
 * `ForceGenerate` clears the old one before it queues for a new one.
 */
#include "game/ui/effects/glow_effect.h"

#include "engine/core/clock.h"
#include "engine/core/per_run.h"
#include "engine/core/rectangle.h"
#include "engine/render/graphics.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(GlowEffect);

void GlowEffect::Started()
{
    if (autoGeneral) GenerateGlowObject();
}

void GlowEffect::GenerateGlowObject()
{
    if (glowObject) return;
    auto baseImg = GetTextureFromSprite(*Get<Image>()->GetSprite());
    auto glowImg = OnBlackGround(*baseImg);

    glowObject = Owner().Parent()->AddChild(Name() + "_GlowEffect");
    glowObject->SetLayer(Owner().Layer());
    glowObject->SetAsFirstSibling();
    auto box = glowObject->Rect();
    box->SetAnchors(Rect()->AnchorMin(), Rect()->AnchorMax());
    // Goes from the pivot to the middle of the picture: a pivot of (0, 0) and a size of 100 by 60
    // add (50, 30).
    box->SetPosition(Rect()->Position() + (Vec2(0.5f) - Rect()->Pivot()) * Rect()->Size());
    // The margin is in pixels of the texture, so the box grows in the same proportion: 100 pixels
    // that became 150 turn a width of 80 into 120.
    box->SetSize(glm::trunc(glowImg->Size() / baseImg->Size() * Rect()->Size()));

    material = std::make_shared<Material>("glow");
    auto image = glowObject->Add<Image>();
    image->SetSprite(Sprite::FromTexture(glowImg));
    image->SetMaterial(material);
    UpdateEffect();
}

// Puts the picture on a black ground, as black doesn't glow.
std::shared_ptr<Texture> GlowEffect::OnBlackGround(const Texture& picture) const
{
    // Both sides together: a range of 5 adds 50 pixels, 25 on each side.
    int margin = static_cast<int>(glowRange * 10);
    int width = picture.Width() + margin, height = picture.Height() + margin;
    int offsetX = width / 2 - picture.Width() / 2, offsetY = height / 2 - picture.Height() / 2;
    auto ground = std::make_shared<Texture>(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            Color32 shape = picture.Pixel(x - offsetX, y - offsetY);
            // Only fully transparent pixels turn black; half-transparent ones keep their colour
            // and alpha.
            ground->SetPixel(x, y, shape.a ? shape : Color32{0, 0, 0, 255});
        }
    }
    ground->Apply();
    return ground;
}

void GlowEffect::ForceGenerate()
{
    Clear();
    StartRoutine(GenerateInTurn());
}

// The picture has to be read back from the graphics card, which takes long. So if several glows are asked for at once,
// one is made each frame.
Routine GlowEffect::GenerateInTurn()
{
    // Shared by all glows. If two ask in frame 10, the first goes on at once and sets 11; the
    // second waits for frame 11 and sets 12.
    static PerRun<int64_t> nextTurn; // frame
    while (Clock::Frame() < *nextTurn) co_await NextFrame();
    *nextTurn = Clock::Frame() + 1;
    GenerateGlowObject();
}

void GlowEffect::Clear()
{
    // Also ends a wait for a turn, or the glow would come back after it was cleared.
    StopRoutines();
    if (glowObject) glowObject->Destroy();
    glowObject = nullptr;
}

void GlowEffect::UpdateEffect()
{
    // The material is made together with the glow object, so before that there is nothing to set.
    if (!glowObject) return;
    material->SetFloat("_GlowSize", glowSize);
    material->SetFloat("_GlowStrength", glowStrength);
    material->SetColor("_GlowColor", glowColor);
    glowObject->SetLocalScale(1.0f);
}

std::shared_ptr<Texture> GlowEffect::GetTextureFromSprite(const Sprite& sourceSprite)
{
    // The atlas holds what is left of the drawing after its empty edges were cut off.
    auto source = sourceSprite.texture;
    // `uv` holds fractions of the atlas; rounding brings them back to whole pixels.
    Vec2 corner = glm::round(sourceSprite.uv.Position() * source->Size());
    Vec2 kept = glm::round(sourceSprite.uv.Size() * source->Size());
    if (source->Pixels().empty()) { // only the card has them
        source = std::make_shared<Texture>(static_cast<int>(kept.x), static_cast<int>(kept.y));
        Graphics::CopyPart(*sourceSprite.texture, sourceSprite.uv, *source);
        source->ReadBack();
        // The copy holds nothing but the sprite's part, which therefore begins at its corner.
        corner = Vec2(0);
    }
    // Pixels of the texture for each unit of the sprite.
    Vec2 density = kept / sourceSprite.drawn.Size();
    // The small addition keeps a size such as 63.999 from being cut to 63.
    Vec2 size = glm::trunc(sourceSprite.size * density + 0.01f);
    // The empty columns on the left and the empty rows above: at a density of 1, a sprite 100 high
    // whose drawn part has its top at 90 gets 10 rows.
    Vec2 edge = glm::round(Vec2(sourceSprite.drawn.x, sourceSprite.size.y - sourceSprite.drawn.Top()) * density);

    auto picture = std::make_shared<Texture>(static_cast<int>(size.x), static_cast<int>(size.y));
    for (int y = 0; y < picture->Height(); ++y) {
        for (int x = 0; x < picture->Width(); ++x) {
            // The place within the kept part; outside it the pixel was cut off and becomes
            // transparent.
            Vec2 at = Vec2(x, y) - edge;
            bool isKept = at.x >= 0 && at.y >= 0 && at.x < kept.x && at.y < kept.y;
            Vec2 from = corner + at;
            picture->SetPixel(x, y, isKept ? source->Pixel(int(from.x), int(from.y)) : Color32{0, 0, 0, 0});
        }
    }
    picture->Apply();
    return picture;
}

} // namespace NerioGame
