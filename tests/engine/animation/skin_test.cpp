/*
 * Checks how skins are combined and taken apart. Part gives a new object on each call, so the
 * tests can tell by address whose part ended up under a key.
 */
#include <gtest/gtest.h>

#include "engine/animation/skeleton_content.h"

namespace engine {
namespace {

std::shared_ptr<const SkeletonPart> Part()
{
    return std::make_shared<SkeletonPart>();
}

TEST(Skin, ALaterOneWinsAndKeepsThePlaceOfTheFirst)
{
    auto hair = Part(), dress = Part(), otherHair = Part(), shoes = Part();
    Skin base, other, mixed;
    base.Put(3, "hair", hair);
    base.Put(1, "dress", dress);
    other.Put(0, "shoes", shoes);
    other.Put(3, "hair", otherHair);
    other.Put(3, "band", hair);
    mixed.Merge(base);
    mixed.Merge(other);

    // A key is number and name together. (3, "hair") stays first although its part now comes from
    // the second skin, and new keys follow in the order they were put.
    EXPECT_EQ(mixed.Keys(), (std::vector<Skin::Key>{{3, "hair"}, {1, "dress"}, {0, "shoes"}, {3, "band"}}));
    EXPECT_EQ(mixed.Find(3, "hair"), otherHair.get());
    EXPECT_EQ(mixed.Find(3, "band"), hair.get());
    EXPECT_EQ(base.Find(3, "hair"), hair.get()) << "what was mixed in stays as it was";
}

TEST(Skin, TakesOffWhatAnotherHas)
{
    Skin worn, mask;
    worn.Put(0, "face", Part());
    worn.Put(1, "mask", Part());
    worn.Put(0, "blush", Part());
    mask.Put(1, "mask", Part());
    mask.Put(0, "face", Part());
    mask.Put(7, "tool", Part());
    // The parts of the mask are other objects than those worn, so removal goes by key alone. Keys
    // that are not worn, such as (7, "tool"), change nothing.
    worn.Remove(mask);
    EXPECT_EQ(worn.Keys(), (std::vector<Skin::Key>{{0, "blush"}}));
    worn.Remove(5, "nothing");
    worn.Remove(0, "blush");
    EXPECT_FALSE(worn.Has(0, "blush"));
    worn.Put(0, "blush", Part());
    EXPECT_TRUE(worn.Has(0, "blush"));
}

} // namespace
} // namespace engine
