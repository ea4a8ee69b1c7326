#pragma once

#include "engine/core/fields.h"
#include "engine/ui/mesh_modifier.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One run of colour over the whole graphic, in place of its own.
class Gradient : public MeshModifier
{
    FIELDS(Gradient, MeshModifier, topColor, bottomColor, IsLeftToRight)
public:
    void ModifyMesh(Mesh& mesh) override;

    Color topColor = Color::white; // or right
    Color bottomColor = Color::black;
    bool IsLeftToRight = false;

private:
    void meshTopToBottom(Mesh& mesh) const { Spread(mesh, 1); }
    void meshLeftToRight(Mesh& mesh) const { Spread(mesh, 0); }
    void Spread(Mesh& mesh, int axis) const;
};

// The same for each letter or picture by itself.
class UGuiGradient : public MeshModifier
{
    FIELDS(UGuiGradient, MeshModifier, topColor, bottomColor)
public:
    void ModifyMesh(Mesh& mesh) override;

    Color topColor = Color::white;
    Color bottomColor = Color::black;
};

} // namespace NerioGame
