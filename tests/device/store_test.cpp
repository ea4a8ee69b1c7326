/*
 * Checks the desktop's store: what a purchase reports, when it does and whether it outlasts the
 * program. The fixture's Start plays a new start, listens, offers one product and steps a frame,
 * in which purchases not yet finished are told again. Reports become notes, and the last one is
 * kept whole. Answers come from a queue; with an empty queue, the player is asked on the screen.
 */
#include "device/desktop/desktop_store.h"

#include <gmock/gmock.h>

#include "engine/core/enum_names.h"
#include "engine/ui/button.h"
#include "tests/harness/engine_test.h"

namespace device {
namespace {

using namespace engine;
using testing::ElementsAre;

struct StoreTest : EngineTest
{
    void Start()
    {
        Store::Use(nullptr); // a start of the program: only what was stored is left
        Store::Current().Start(Bind(this, [this](const Purchase& purchase) {
            Note(purchase.productId + (purchase.status == PurchaseStatus::Bought      ? "-bought"
                                       : purchase.status == PurchaseStatus::Cancelled ? "-cancelled"
                                                                                      : "-failed"));
            last = purchase;
        }));
        Store::Current().AddProduct("gems", 4.9);
        Step();
    }

    Purchase last;
};

TEST_F(StoreTest, ABoughtProductComesAgainAtEveryStartUntilItIsGranted)
{
    Start();
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    Store::Current().Buy("gems", "order 7");
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "gems-bought");
    // Copied, since the next start overwrites last.
    std::string transaction = last.transactionId;

    Start();
    EXPECT_EQ(TakeNotes(), "gems-bought");
    EXPECT_EQ(last.transactionId, transaction);
    EXPECT_EQ(last.order, "order 7");
    // Finishing is what ends the repetition: the next start tells nothing.
    Store::Current().Finish(transaction);

    Start();
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(StoreTest, APurchaseCanBeCancelledFailAndComeLate)
{
    Start();
    // This answer takes 3 seconds, so the purchase made second is heard first.
    DesktopStore::Current().answers.Add(PurchaseStatus::Cancelled, 3);
    DesktopStore::Current().answers.Add(PurchaseStatus::Failed);
    Store::Current().Buy("gems", "");
    Store::Current().Buy("gems", "");
    // An unknown product fails by itself; no answer is queued for it.
    Store::Current().Buy("unknown", "");
    Step();
    EXPECT_EQ(TakeNotes(), "gems-failed unknown-failed");
    Run(3.1);
    EXPECT_EQ(TakeNotes(), "gems-cancelled");
    // The purchases are listed in the order of the calls, not of their answers, and the unknown
    // product is among them.
    EXPECT_THAT(DesktopStore::Current().calls, ElementsAre("Start", "Buy gems", "Buy gems", "Buy unknown"));
}

TEST_F(StoreTest, ThePlayerIsAskedWithThePrice)
{
    Start();
    EXPECT_EQ(Store::Current().PriceOf("gems")->text, "$4.90");
    EXPECT_FALSE(Store::Current().PriceOf("unknown"));
    // No answer is queued, so a question appears for each purchase. Saying no counts as failed,
    // closing it as cancelled.
    for (auto& [button, heard] :
         {std::pair{"yes", "gems-bought"}, {"no", "gems-failed"}, {"closeButton", "gems-cancelled"}}) {
        Store::Current().Buy("gems", "");
        Step();
        auto question = Object::FindInScenes("Device/Question(Clone)");
        ASSERT_TRUE(question);
        for (Button* each : question->GetAllBelow<Button>()) {
            if (each->Name() == button) each->Click();
        }
        // The click is answered in the next frame, which also removes the question, so its
        // reference turns false.
        EXPECT_EQ(TakeNotes(), "");
        Step();
        EXPECT_EQ(TakeNotes(), heard);
        EXPECT_FALSE(question);
    }
}

} // namespace
} // namespace device
