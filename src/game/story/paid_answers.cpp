#include "game/story/paid_answers.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/format.h"
#include "game/framework/stored_record.h"
#include "game/services/analytics/story_context.h"
#include "game/story/procedure_story.h"

namespace NerioGame {

namespace {

constexpr std::string_view key = "PaidAnswers";

struct Record
{
    FIELDS(Record, void, part, answers)

    int32_t part = 0;
    std::vector<std::string> answers;
};

// The answers paid for in the present part; those of another part don't count.
Record OfPresentPart()
{
    Record record;
    ReadStored(key, record);
    int32_t part = StoryContext::Instance().ChapterId;
    return record.part == part ? record : Record{part, {}};
}

std::string Place(int32_t answer)
{
    auto& context = StoryContext::Instance();
    return Format("{0}-{1}-{2}", context.SceneIndex, context.TalkIndex, answer);
}

} // namespace

int32_t PaidAnswers::PriceOf(int32_t answer, int32_t price)
{
    auto paid = OfPresentPart().answers;
    bool isFree = !ProcedureStory::IsReplaying() && std::ranges::count(paid, Place(answer)) > 0;
    return isFree ? 0 : price;
}

void PaidAnswers::Add(int32_t answer)
{
    if (ProcedureStory::IsReplaying()) return;
    Record record = OfPresentPart();
    record.answers.push_back(Place(answer));
    WriteStored(key, record);
}

void PaidAnswers::Forget()
{
    Preferences::Delete(key);
}

} // namespace NerioGame
