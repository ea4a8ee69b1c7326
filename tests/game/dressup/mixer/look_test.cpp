/*
 * Checks how her look is put together from several sources: the chapter's default and extra skins,
 * her record, and clothes carried over from earlier chapters. The tests fill these first and then
 * call MakeFigure(), which draws her; later changes to the record need a rebuild to be seen.
 * Drawn() lists the skins from the lowest to the topmost, so both the choice and the order are
 * compared.
 */
#include "game/data/rows/dr_wardrobe.h"
#include "game/player/story_directory_model.h"
#include "tests/game/dressup/mixer/mixer_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using LookTest = MixerTest;

TEST_F(LookTest, LaterSkinsLieOverEarlierOnes)
{
    LoadTable<DRSkins>({SkinOf(1, "cloth/def", 0, DressUpTypeShirt), SkinOf(2, "shoes/def", 0, DressUpTypeShoes),
                        SkinOf(3, "task/acne", 1, MakeUpTypeAcne), SkinOf(4, "hair/wet", 1, MakeUpTypeHair)});
    // 99 has no row and is passed over without an error.
    Chapter().defaultSkin = {1, 2, 99};
    Chapter().extraSkins = {3, 4};
    Record().needRemoveExtraSkinList = {"task/acne"};
    Record().hairSkinPath = "hair/h1";
    Record().dressSkin = "dress/d1";
    Record().hatSkin = "hat/HB1";
    Record().tieSkin = "tie/lost";
    // Announced before MakeFigure(), since the missing tie is already noticed there.
    ExpectError("skin tie/lost not found");
    MakeFigure(
        {"base", "cloth/def", "shoes/def", "task/acne", "hair/h1", "hair/wet", "dress/d1", "hat/HB1", "hat/back1"});
    // The dress hides the default shirt but not the shoes, the listed acne is left out, and the
    // hat brings its back part along.
    EXPECT_EQ(Drawn(), "base shoes/def hair/h1 hair/wet dress/d1 hat/HB1 hat/back1");

    // The tie goes too, or the rebuild would report it again.
    Record().dressSkin = Record().tieSkin = "";
    Record().needRemoveExtraSkinList.clear();
    her->ResetLastSkins();
    EXPECT_EQ(Drawn(), "base cloth/def shoes/def task/acne hair/h1 hair/wet hat/HB1 hat/back1");

    her->UpdataSkins({.AnimationToolSkinPath = {"cloth/def"}, .putUpHand = true, .additional = [] {
                          return std::vector<std::string>{"dress/d1"};
                      }});
    // With putUpHand "base" isn't drawn. "cloth/def" appears once, though it is named twice, and
    // the additional dress goes on top.
    EXPECT_EQ(Drawn(), "cloth/def shoes/def task/acne hair/h1 hair/wet hat/HB1 hat/back1 dress/d1");
    her->showDefaultSkin(true);
    // What the record put on her is gone; the chapter's own default and extra skins stay.
    EXPECT_EQ(Drawn(), "base cloth/def shoes/def task/acne hair/wet");
}

TEST_F(LookTest, ClothesOfEarlierChaptersShowUntilTheyAreTakenOff)
{
    CharacterModel before;
    before.coatSkin = "coat/c1";
    before.lipstickSkinPath = "lips/l1";
    Player().AddCharacterInChapter(3, before);
    // The key is the type of clothes as text, the value the chapter they come from: type 7, the
    // coat, is taken from chapter 3.
    Chapter().DressUnderTakeType["7"] = 3;
    Chapter().MakeUpUnderTakeType["2"] = 3;
    MakeFigure({"base", "coat/c1", "coat/c2", "lips/l1"});
    EXPECT_EQ(Drawn(), "base coat/c1 lips/l1");
    EXPECT_TRUE(her->HasSkinPath("coat/c1"));

    her->ChangeSkin(ChangeSectionTypeDressUp, DressUpTypeCoat, {"coat/c2"});
    EXPECT_EQ(Drawn(), "base lips/l1 coat/c2");
    EXPECT_FALSE(her->HasSkinPath("coat/c1"));
    // Drops the coat that was only tried on, so that the old one is back before the removals
    // below.
    her->CancelChange();

    Record().needRemoveUnderTakeDressType = {7};
    Record().needRemoveUnderTakeMakeUpType = {2};
    her->UpdataSkins();
    EXPECT_EQ(Drawn(), "base");
    // The finish scene shows the coat again although it was taken off, but not the lips.
    her->UpdataSkins({.fromFinishStage = true});
    EXPECT_EQ(Drawn(), "base coat/c1");
}

// In a talk the player's character may meet others who are dressed.
TEST_F(LookTest, OthersDontWearWhatAChapterPutsOnItsOwnCharacter)
{
    LoadTable<DRSkins>({SkinOf(1, "mud", makeUp, MakeUpTypeAcne), SkinOf(2, "cloth/def", dressUp, DressUpTypeShirt)});
    CharacterModel before;
    before.hatSkin = "hat/h1";
    Player().AddCharacterInChapter(3, before);
    Chapter().extraSkins = {1};
    Chapter().defaultSkin = {2};
    Chapter().DressUnderTakeType["16"] = 3;
    Record().cacheEquipSkinList = {"freckles"};
    MakeFigure({"base", "mud", "cloth/def", "hat/h1", "freckles"});
    EXPECT_EQ(Drawn(), "base cloth/def mud freckles hat/h1");

    // The chapter now belongs to character 1, while the figure is still that of the one before.
    Chapter().characterID = 1;
    Player().SwitchCharacter(1);
    Player().SetEquipSkin(1, {"mud"});
    her->isStoryMode = true;
    her->UpdateStorySkins({}, {});
    // Mud and hat came from the chapter and are gone. The freckles are from her own record and the
    // default clothes still cover her.
    EXPECT_EQ(Drawn(), "base cloth/def freckles");
}

TEST_F(LookTest, SheIsNeverWithoutClothesThatHerFigureLacks)
{
    Record().dressSkin = "dress/lost";
    ExpectError("skin dress/lost not found, auto change other dress");
    MakeFigure({"base", "Dress/d1", "dress/d2"});
    // The first dress of the figure steps in, and upper or lower case in "Dress/" makes no
    // difference.
    EXPECT_EQ(Drawn(), "base Dress/d1");
}

TEST_F(LookTest, TheWardrobesCharactersHaveClothesOfTheirOwn)
{
    std::vector<DRWardrobe> parts;
    for (auto [part, skin] : {std::pair(102, "top"), {103, "jeans"}, {105, "shoes"}, {201, "hair"}}) {
        DRWardrobe row;
        row.Id = row.Part = part;
        row.CharacterID = 6;
        row.DefaultSkin = 1;
        row.SkinPathWardrobe = skin;
        parts.push_back(row);
    }
    LoadTable(parts);
    MakeFigure({"base", "top", "jeans", "shoes", "hair", "gown"});
    // Set after the figure was drawn, so she must be rebuilt to take the rows with this id.
    her->characterID = 6;
    her->ResetLastSkins();
    EXPECT_EQ(Drawn(), "base top jeans shoes hair");
    her->ChangeSkin(ChangeSectionTypeDressUp, DressUpTypeDress, {"gown"});
    // A dress replaces both top and trousers, parts 102 and 103. Shoes and hair stay.
    EXPECT_EQ(Drawn(), "base shoes hair gown");
}

// Type, dye and fabric of a dress are chosen one after the other.
TEST_F(LookTest, VariantsOfADressFollowFromTheChoicesBefore)
{
    std::vector<DRSkins> skins;
    // Type, dye and fabric, with -1 for none. The rows get the ids 100 to 104 in this order.
    const int ids[][3] = {{1, 1, -1}, {1, 2, -1}, {2, 1, -1}, {1, -1, -1}, {1, 3, 2}};
    for (auto& id : ids) {
        skins.push_back(SkinOf(100 + static_cast<int>(skins.size()), "d", 0, DressUpTypeDress));
        skins.back().AssistId1 = id[0], skins.back().AssistId2 = id[1], skins.back().AssistId3 = id[2];
    }
    LoadTable(skins);
    MakeFigure({"base"});
    // The range is given as its first and last id; a single id is no range and gives "none". That
    // is something else than an empty list, where the step is known but nothing fits.
    auto offered = [&](int type, std::vector<int32_t> range) {
        auto found = her->GetMixResultDressSkin(Task(1, 0, type, range));
        if (!found) return std::string("none");
        std::string list;
        for (auto& skin : *found) list += std::to_string(skin->Id) + " ";
        return list;
    };
    Record().dressChooseType = 1;
    // Type 1 with a dye and no fabric: 102 is of type 2, 103 has no dye, 104 has a fabric.
    EXPECT_EQ(offered(DressUpTypeDyeDress, {100, 104}), "100 101 ");
    // Only 104 has a fabric, and its dye, 3, hasn't been chosen.
    EXPECT_EQ(offered(DressUpTypeChooseFabric, {100, 104}), "");
    EXPECT_EQ(offered(DressUpTypeDyeDress, {100}), "none");
    EXPECT_EQ(offered(DressUpTypeDress, {100, 104}), "none");
    Record().dressChooseType = 0;
    // Choosing the type offers rows without dye and fabric, which is 103 alone.
    EXPECT_EQ(offered(DressUpTypeChooseDressType, {100, 104}), "103 ");
}

} // namespace
} // namespace NerioGame
