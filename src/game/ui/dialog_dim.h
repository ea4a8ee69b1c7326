#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// On what darkens the screen behind a dialog: it fades in and stays as large as the screen while the dialog around it
// springs in. After the last dialog the screen brightens slowly, so that it doesn't flash before a next one.
class DialogDim : public Component
{
    FIELDS(DialogDim, Component)
public:
    bool IsClear() const; // it darkens nothing any more

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;

private:
    void LateUpdate() override;
    Routine Darken();

    float alpha = 1; // as drawn
};

} // namespace NerioGame
