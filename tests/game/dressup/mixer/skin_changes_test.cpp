/*
 * Checks how clothes and make-up move between three states: what she is trying on, what was last
 * confirmed and what her record holds. A choice is drawn as soon as it is made but reaches the
 * record only through ConfirmSkin, while CancelChange and ResetLastSkins bring back an earlier
 * look. The expected strings list the drawn skins from the lowest up, so they also pin the order
 * of the layers. Skin rows and the record must be filled before MakeFigure, which dresses her from
 * them.
 */
#include <gmock/gmock.h>

#include "game/framework/event_manager.h"
#include "tests/game/dressup/mixer/mixer_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct SkinChangesTest : MixerTest
{
    Ptr<DRSkins> Row(int id) { return GameEntry::DataTable()->Get<DRSkins>().Find(id); }
};

TEST_F(SkinChangesTest, AChoiceLastsFromItsConfirmationOn)
{
    DRSkins top = SkinOf(1, "cloth/c1", dressUp, DressUpTypeShirt),
            dress = SkinOf(2, "dress/d1", dressUp, DressUpTypeDress);
    // The dress names the chapter's extra skin here, which is why "mud" is missing while the dress
    // is tried on and back once it is cancelled.
    dress.RemoveSkinPath = "mud";
    LoadTable<DRSkins>({top, dress, SkinOf(3, "mud", makeUp, MakeUpTypeFoundation)});
    Chapter().extraSkins = {3};
    Record().clothSkinPath = "cloth/c0";
    MakeFigure({"base", "cloth/c0", "cloth/c1", "dress/d1", "mud"});

    // A dress replaces the top in the drawing at once, while the record still says "cloth/c0".
    her->SingleChangeSkin(Row(2));
    EXPECT_EQ(Drawn(), "base dress/d1");
    EXPECT_TRUE(her->HasSkinPath("dress/d1"));
    EXPECT_EQ(Record().dressSkin.value_or(""), "");
    her->CancelChange();
    her->ConfirmSkin(5); // nothing is left to confirm
    EXPECT_EQ(Drawn(), "base mud cloth/c0");
    EXPECT_EQ(Record().clothSkinPath, "cloth/c0");

    // The top is never confirmed. The dress follows it directly, so one confirmation stores the
    // dress alone, and the reset after it finds nothing to undo.
    her->SingleChangeSkin(Row(1));
    her->SingleChangeSkin(Row(2));
    her->ConfirmSkin(5);
    her->ResetLastSkins();
    EXPECT_EQ(Drawn(), "base dress/d1");
    EXPECT_EQ(Record().clothSkinPath, "");
    EXPECT_EQ(Record().needRemoveUnderTakeDressType, std::vector<int32_t>({0, 1}));

    // The exclusion works the other way round too: confirming a top empties the record's dress.
    her->SingleChangeSkin(Row(1));
    her->ConfirmSkin(5);
    EXPECT_EQ(Record().clothSkinPath, "cloth/c1");
    EXPECT_EQ(Record().dressSkin, "");
}

TEST_F(SkinChangesTest, AGownTakesOffWhatDoesNotGoWithIt)
{
    DRSkins gown = SkinOf(1, "dress/gown", dressUp, DressUpTypeDress);
    // Several skins stand in one string, separated by spaces. The gloves aren't named and so stay
    // on through both the trial and the confirmation.
    gown.RemoveSkinPath = "hat shoes";
    LoadTable<DRSkins>({gown, SkinOf(2, "dress/plain", dressUp, DressUpTypeDress)});
    Record().hatSkin = "hat/beret";
    Record().shoesSkinPath = "shoes/skates";
    Record().glovesSkin = "gloves/kid";
    MakeFigure({"base", "hat/beret", "shoes/skates", "gloves/kid", "dress/gown", "dress/plain"});

    her->SingleChangeSkin(Row(1));
    EXPECT_EQ(Drawn(), "base dress/gown gloves/kid");
    her->CancelChange();
    EXPECT_EQ(Record().hatSkin, "hat/beret");
    her->SingleChangeSkin(Row(1));
    her->ConfirmSkin(5);
    EXPECT_EQ(Record().hatSkin, "");
    EXPECT_EQ(Record().glovesSkin, "gloves/kid");
    // Only confirming puts things aside, and their order is left open. The gloves aren't among
    // them, since they were never taken off.
    EXPECT_THAT(Record().putAside, testing::UnorderedElementsAre("hat/beret", "shoes/skates"));
    // The gown itself is put aside when the plain dress replaces it, and the earlier pieces stay
    // on the list.
    her->SingleChangeSkin(Row(2));
    her->ConfirmSkin(5);
    EXPECT_THAT(Record().putAside, testing::UnorderedElementsAre("hat/beret", "shoes/skates", "dress/gown"));
}

TEST_F(SkinChangesTest, OfWhatIsTriedOnOnlyTheLastLiesOnHer)
{
    LoadTable<DRSkins>(
        {SkinOf(1, "rosy", makeUp, MakeUpTypeApplyFoundation), SkinOf(2, "pale", makeUp, MakeUpTypeApplyFoundation)});
    MakeFigure({"base", "rosy", "pale"});
    // Both rows have the same type and nothing is confirmed between them. "rosy" must therefore
    // vanish from the figure and also stay out of the list that the confirmation writes.
    for (int row : {1, 2}) {
        her->SingleChangeSkin(Row(row));
        Step(3);
    }
    EXPECT_EQ(Drawn(), "base pale");
    her->ConfirmSkin(5);
    EXPECT_EQ(Record().cacheEquipSkinList, std::vector<std::string>({"pale"}));
}

TEST_F(SkinChangesTest, ASetIsOneChoice)
{
    DRSkins set = SkinOf(9, "", dressUp, DressUpTypeShirt);
    set.IsMultiSkin = true;
    // There is no row 99. It is passed over, and row 3 after it still counts.
    set.MultiSkins = {1, 2, 99, 3};
    LoadTable<DRSkins>({SkinOf(1, "cloth/c1", dressUp, DressUpTypeShirt), SkinOf(2, "bag/b1", dressUp, DressUpTypeBag),
                        SkinOf(3, "mud", makeUp, MakeUpTypeFoundation), set});
    // Row 3 is both the chapter's extra skin and a member of the set. "mud" is drawn before the
    // set is chosen and not while it is worn.
    Chapter().extraSkins = {3};
    Record().dressSkin = "dress/d1";
    Record().hairSkinPath = "hair/h1";
    MakeFigure({"base", "cloth/c1", "bag/b1", "dress/d1", "hair/h1", "mud"});
    her->MultiChangeSkin(Row(9));
    // The shirt in the set drives out the dress, the hair stays, and the bag lies above the hair
    // although the set lists it second.
    EXPECT_EQ(Drawn(), "base cloth/c1 hair/h1 bag/b1");
    her->ResetLastSkins();
    EXPECT_EQ(Drawn(), "base mud hair/h1 dress/d1");
    her->ConfirmSkin(5); // it can still be confirmed after that
    // The same reset that brought the dress back before now leads to the set, because the
    // confirmation has made it the last look.
    her->ResetLastSkins();
    EXPECT_EQ(Drawn(), "base cloth/c1 hair/h1 bag/b1");
}

// A task may begin without make-up: her haircut stays, and what was washed off doesn't come back.
TEST_F(SkinChangesTest, ATaskMayTakeOffHerMakeUp)
{
    // This row has neither a path nor members, so its type alone says what to take off.
    DRSkins none = SkinOf(9, "", makeUp, MakeUpTypeRemoveMakeUp);
    none.IsMultiSkin = true;
    LoadTable<DRSkins>({none});
    LoadTable<DRTasks>({Task(1, makeUp, MakeUpTypeRemoveMakeUp, {9})});
    Record().hairSkinPath = "hair/h1";
    Record().lipstickSkinPath = "lips/l1";
    Record().needRemoveExtraSkinList = {"mud"};
    MakeFigure({"base", "hair/h1", "lips/l1"});
    EventManager::Instance().AddEventListener(Constant::Event::UpdateHomeTaskProgress, Bind(this, [] { Note("802"); }));
    her->MultiChangeSkin(Row(9), GameEntry::DataTable()->Get<DRTasks>().Find(1));
    her->ConfirmSkin(5);
    EXPECT_EQ(Drawn(), "base hair/h1");
    // The exact text shows that progress was reported once for the whole change, not once for each
    // skin.
    EXPECT_EQ(TakeNotes(), "802");
    EXPECT_EQ(Record().lipstickSkinPath, "");
    EXPECT_EQ(Record().needRemoveExtraSkinList, std::vector<std::string>({"mud"}));
}

TEST_F(SkinChangesTest, TheVariantOfADressIsChosenWithIt)
{
    DRSkins dyed = SkinOf(1, "dress/d1", dressUp, DressUpTypeDress);
    // The variant that ends up in dressDyeType is the 4 of AssistId2. While the dress is only
    // tried on, the record keeps 0.
    dyed.AssistId1 = 1, dyed.AssistId2 = 4;
    LoadTable<DRSkins>({dyed});
    LoadTable<DRTasks>({Task(1, dressUp, DressUpTypeDyeDress, {1, 1})});
    Record().dressChooseType = 1;
    MakeFigure({"base", "dress/d1"});
    her->SingleChangeSkin(Row(1), GameEntry::DataTable()->Get<DRTasks>().Find(1));
    EXPECT_EQ(Record().dressDyeType, 0);
    her->ConfirmSkin(5);
    EXPECT_EQ(Record().dressDyeType, 4);
    // The dye doesn't disturb the other choice about the dress, which still reads 1.
    EXPECT_EQ(Record().dressChooseType, 1);
}

} // namespace
} // namespace NerioGame
