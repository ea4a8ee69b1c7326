#include "game/framework/spare/animator_obj.h"

#include "tests/harness/engine_test.h"

namespace NerioGame {

using AnimatorObjTest = EngineTest;

TEST_F(AnimatorObjTest, ItSaysThatItsAnimationHasEnded)
{
    Object& object = Object::Create("flash");
    auto animator = object.Add<Animator>();
    auto flash = object.Add<AnimatorObj>();
    int ended = 0;
    animator->SetEnabled(false);
    flash->animator = animator;
    flash->StartAnim(Bind(this, [&ended] { ++ended; }));
    EXPECT_TRUE(animator->IsEnabled());
    flash->EndAnim();
    EXPECT_FALSE(animator->IsEnabled());
    EXPECT_EQ(ended, 1);
}

} // namespace NerioGame
