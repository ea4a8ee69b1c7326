#include "game/story/paid_answers.h"

#include <algorithm>
#include <string>
#include <vector>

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

// Earlier versions remembered an answer by its place, such as "3-5-2", which has moved since. So that nobody pays
// twice, all answers of the part are free then.
bool IsPaid(int32_t sentence)
{
    return std::ranges::any_of(OfPresentPart().answers, [id = std::to_string(sentence)](auto& paid) {
        return paid == id || paid.find('-') != paid.npos;
    });
}

} // namespace

int32_t PaidAnswers::PriceOf(int32_t sentence, int32_t price)
{
    return !ProcedureStory::IsReplaying() && IsPaid(sentence) ? 0 : price;
}

void PaidAnswers::Add(int32_t sentence)
{
    if (ProcedureStory::IsReplaying()) return;
    Record record = OfPresentPart();
    record.answers.push_back(std::to_string(sentence));
    WriteStored(key, record);
}

void PaidAnswers::Forget()
{
    Preferences::Delete(key);
}

} // namespace NerioGame
