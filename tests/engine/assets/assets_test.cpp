/*
 * Loads content by path, at once and in the background, from a folder that the tests fill with
 * small files. LoadLater collects what comes back in two parallel lists, but nothing arrives there
 * before Answers has finished the background work and run a step. The tests compare addresses to
 * see whether two requests gave the same instance, and cover which names, folders and types a
 * request may find.
 */
#include "engine/assets/assets.h"

#include <gmock/gmock.h>

#include "engine/assets/template.h"
#include "engine/core/component.h"
#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "engine/render/texture.h"
#include "tests/engine/assets/content_folder.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

class AssetsTest : public EngineTest
{
protected:
    // The folder is added while it is still empty and the tests write to it afterwards, so a
    // lookup has to see files that appear after AddFolder.
    AssetsTest() { Assets::AddFolder(folder.Path()); }

    template<class T> void LoadLater(const char* path, int priority = 0)
    {
        Assets::LoadLater<T>(path,
                             Bind(&listener,
                                  [this](Ptr<T> asset, const AssetAnswer& answer) {
                                      answers.push_back(answer);
                                      // Bare addresses let assets of different types share one
                                      // list, and null stands for a request that found nothing.
                                      loaded.push_back(asset ? &*asset : nullptr);
                                  }),
                             priority, std::string("mine"));
    }
    void Answers()
    {
        // The work has to be finished before the step, which then hands out the answers. A step
        // alone could come too early.
        Background::Finish();
        Step();
    }

    ContentFolder folder;
    Object& listener = Object::Create("listener");
    std::vector<AssetAnswer> answers;
    std::vector<const void*> loaded;
};

TEST_F(AssetsTest, AtOnceAndInTheBackgroundGiveOneInstance)
{
    folder.Write("Story/part 1.json", "{}");
    // Backslashes, the leading "Assets" and the extension make no difference: this names the same
    // asset as "Story/part 1" below.
    LoadLater<BytesAsset>("Assets\\Story\\part 1.json");
    auto now = Assets::Load<BytesAsset>("Story/part 1");
    EXPECT_EQ(now->Text(), "{}");
    EXPECT_TRUE(answers.empty());
    Answers();
    LoadLater<BytesAsset>("Story/part 1");
    // The asset is loaded by now, yet the second answer does not come within the call. The count
    // stays at 1 until the next step.
    EXPECT_EQ(answers.size(), 1u);
    Answers();
    EXPECT_THAT(loaded, testing::ElementsAre(&*now, &*now));
    // The answer repeats the path as it was asked for, not in a unified form.
    EXPECT_EQ(answers[0].path, "Assets\\Story\\part 1.json");
    EXPECT_EQ(answers[0].userData.As<std::string>(), "mine");
    EXPECT_EQ(answers[0].error, "");
}

TEST_F(AssetsTest, WhoRaisesKeepsTheAnswerFromNobody)
{
    folder.Write("part.json", "{}");
    // The error of the first listener is reported, and the second one, who waits for the same
    // asset, still gets its answer.
    ExpectError("broken");
    Assets::LoadLater<BytesAsset>("part",
                                  Bind(&listener, [](Ptr<BytesAsset>, const AssetAnswer&) { throw Error("broken"); }));
    LoadLater<BytesAsset>("part");
    Answers();
    EXPECT_EQ(answers.size(), 1u);
}

TEST_F(AssetsTest, WhatIsMissingOrOfAnotherTypeIsNothing)
{
    folder.Write("text.json", "{}");
    EXPECT_FALSE(Assets::Load<Sprite>("UI/none.png"));
    EXPECT_FALSE(Assets::Load<Template>("text"));
    // With a folder ending in "nerio-content-123" this asks for "../nerio-content-123/text.json".
    // That would lead back to an existing file, but a path that climbs out of the folder finds
    // nothing.
    EXPECT_FALSE(Assets::Load<BytesAsset>("../" + folder.Path().substr(folder.Path().rfind('/') + 1) + "/text.json"));
    LoadLater<Template>("text");
    Answers();
    EXPECT_EQ(answers.at(0).error, "There is no such asset.");
    EXPECT_TRUE(Assets::Exists("text"));
    EXPECT_FALSE(Assets::Exists("none"));
}

TEST_F(AssetsTest, FoldersGivenLaterWin)
{
    ContentFolder bundle("bundle");
    folder.Write("a.txt", "shipped");
    bundle.Write("a.txt", "downloaded");
    bundle.Write("b.txt", "new");
    EXPECT_FALSE(Assets::Load<BytesAsset>("b"));
    // "b" was asked for in vain just before, so a failed lookup must not be remembered once
    // another folder is added.
    Assets::AddFolder(bundle.Path());
    EXPECT_EQ(Assets::Load<BytesAsset>("a")->Text(), "downloaded");
    EXPECT_EQ(Assets::Load<BytesAsset>("b")->Text(), "new");
}

TEST_F(AssetsTest, AFolderIsListedByTheNumbersInItsNames)
{
    for (const char* name : {"10.json", "9.json", "level 2.json", "notes.json"})
        folder.Write(std::string("L/") + name, "");
    // Sorted as text, "10" would come before "9". Here the numbers 2, 9 and 10 decide, and the
    // name without a number comes first.
    EXPECT_THAT(Assets::List("Assets/L"),
                testing::ElementsAre("L/notes.json", "L/level 2.json", "L/9.json", "L/10.json"));
}

TEST_F(AssetsTest, AnIdInTheNameMayBeLeftOut)
{
    folder.Write("Forms/Shop#10014.json", "{}");
    auto shop = Assets::Load<BytesAsset>("Assets/Forms/Shop#10014.json");
    ASSERT_TRUE(shop);
    EXPECT_EQ(Assets::Load<BytesAsset>("Forms/Shop"), shop);
    // What stands before the # has to match as a whole, so the beginning of a name is not enough.
    EXPECT_FALSE(Assets::Load<BytesAsset>("Forms/Sho"));
}

TEST_F(AssetsTest, UnloadingReadsItAnewNextTime)
{
    folder.Write("a.txt", "old");
    auto old = Assets::Load<BytesAsset>("a.txt");
    folder.Write("a.txt", "new");
    // The file has changed, but the loaded instance is given out until Unload.
    EXPECT_EQ(Assets::Load<BytesAsset>("a.txt"), old);
    Assets::Unload("a.txt");
    EXPECT_EQ(old->Text(), "old"); // the old one lives until the frame is over
    EXPECT_EQ(Assets::Load<BytesAsset>("a.txt")->Text(), "new");
}

TEST_F(AssetsTest, APictureFileServesAsTextureAndAsSprite)
{
    auto bytes = Texture(30, 20).ToPng();
    // The length is passed along because PNG data contains zero bytes, at which a plain C string
    // would end.
    folder.Write("photo@2x.png", {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    auto sprite = Assets::Load<Sprite>("photo@2x");
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->size, Vec2(30, 20));
    EXPECT_EQ(sprite->texture.get(), &*Assets::Load<Texture>("Assets/photo@2x.png"));
}

TEST_F(AssetsTest, ASpriteOfAnAtlasKnowsItsPlace)
{
    auto coin = Assets::Load<Sprite>("Icons/coin");
    ASSERT_TRUE(coin);
    EXPECT_GT(coin->size.x, 10);
    // A width below 1 means that the sprite covers just a part of its texture, which it shares
    // with the gift.
    EXPECT_LT(coin->uv.width, 1);
    EXPECT_EQ(coin->texture, Assets::Load<Sprite>("Icons/gift")->texture);
    auto alone = Assets::Load<Texture>("Icons/coin");
    EXPECT_EQ(alone->Pixel(alone->Width() / 2, alone->Height() / 2).a, 255);
    LoadLater<Sprite>("Icons/coin");
    Answers();
    EXPECT_EQ(loaded.at(0), &*coin);
}

TEST_F(AssetsTest, ARoutineWaitsUntilSomethingIsLoaded)
{
    struct Waiter : Component
    {
        void Begin() { StartRoutine(Run()); }
        Routine Run()
        {
            // Waiting does not start the loading: the file exists during the three steps, but the
            // routine goes on only after LoadLater has asked for it.
            co_await Loaded("a.txt");
            Note("loaded");
        }
    };
    folder.Write("a.txt", "");
    listener.Add<Waiter>()->Begin();
    Step(3);
    EXPECT_EQ(TakeNotes(), "");
    LoadLater<BytesAsset>("a.txt");
    Answers();
    EXPECT_EQ(TakeNotes(), "loaded");
}

} // namespace
} // namespace engine
