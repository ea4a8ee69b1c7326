#pragma once

#include "engine/core/fields.h"
#include "engine/ui/mesh_modifier.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One straight bar under the text on the same object, from its first letter to its last.
class Underline : public MeshModifier
{
    FIELDS(Underline, MeshModifier, UnderlineColor, LineOffset, LineThickness)
public:
    void ModifyMesh(Mesh& mesh) override;

    Color UnderlineColor = Color::black;
    float LineOffset = 1; // from the letters down to the bar
    float LineThickness = 2;

protected:
    void Created() override;

private:
    Vec2 GetUnderlineCharUV() const;

    Ref<Text> text;
};

} // namespace NerioGame
