#include "game/ui/effects/glow_effect.h"

#include <cmath>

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
    baseImg = GetTextureFromSprite(*Get<Image>()->GetSprite());
    DrawGround();

    glowObject = Owner().Parent()->AddChild(Name() + "_GlowEffect");
    glowObject->SetLayer(Owner().Layer());
    glowObject->SetAsFirstSibling();
    auto box = glowObject->Rect();
    box->SetAnchors(Rect()->AnchorMin(), Rect()->AnchorMax());
    box->SetPosition(Rect()->Position() + (Vec2(0.5f) - Rect()->Pivot()) * Rect()->Size());
    box->SetSize(glm::trunc(glowImg->Size() / baseImg->Size() * Rect()->Size()));

    material = std::make_shared<Material>("glow");
    auto image = glowObject->Add<Image>();
    image->SetSprite(Sprite::FromTexture(glowImg));
    image->SetMaterial(material);
    UpdateEffect();
}

// The picture in the middle of a black ground: what is black doesn't glow.
void GlowEffect::DrawGround()
{
    int margin = static_cast<int>(glowRange * 10);
    int width = baseImg->Width() + margin, height = baseImg->Height() + margin;
    int offsetX = width / 2 - baseImg->Width() / 2, offsetY = height / 2 - baseImg->Height() / 2;
    glowImg = std::make_shared<Texture>(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            Color32 shape = baseImg->Pixel(x - offsetX, y - offsetY);
            glowImg->SetPixel(x, y, shape.a ? shape : Color32{0, 0, 0, 255});
        }
    }
    glowImg->Apply();
}

void GlowEffect::ForceGenerate()
{
    Clear();
    GenerateGlowObject();
}

void GlowEffect::Clear()
{
    if (glowObject) glowObject->Destroy();
    glowObject = nullptr;
}

void GlowEffect::UpdateEffect()
{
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
    Vec2 corner = glm::round(sourceSprite.uv.Position() * source->Size());
    Vec2 kept = glm::round(sourceSprite.uv.Size() * source->Size());
    if (source->Pixels().empty()) { // only the card has them
        source = std::make_shared<Texture>(static_cast<int>(kept.x), static_cast<int>(kept.y));
        Graphics::CopyPart(*sourceSprite.texture, sourceSprite.uv, *source);
        source->ReadBack();
        corner = Vec2(0);
    }
    Vec2 density = kept / sourceSprite.drawn.Size();
    Vec2 size = glm::trunc(sourceSprite.size * density + 0.01f);
    Vec2 edge = glm::round(Vec2(sourceSprite.drawn.x, sourceSprite.size.y - sourceSprite.drawn.Top()) * density);

    auto picture = std::make_shared<Texture>(static_cast<int>(size.x), static_cast<int>(size.y));
    for (int y = 0; y < picture->Height(); ++y) {
        for (int x = 0; x < picture->Width(); ++x) {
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
