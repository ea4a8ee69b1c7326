#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Offers to sign in, on any screen, to those who haven't.
class FbLoginCell : public Component
{
    FIELDS(FbLoginCell, Component)
    ACTIONS(OnLogin)
public:
    void OnLogin();

protected:
    void Created() override;

private:
    void Refresh();

    Listening listening;
};

} // namespace NerioGame
