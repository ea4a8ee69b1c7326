/*
 * Turns what players gain and spend into named reports and hands each to `RecordWithCommonParams`,
 * which adds the player's level and story progress under keys of its own and sends the lot. Gains
 * of coins and diamonds carry the level and chapter that the caller passes; the other reports look
 * the level up at the moment of the call, so they must be made before the player moves on if the
 * old level is meant. Nothing is stored here.
 */
#include "game/services/analytics/currency_events.h"

#include "game/services/analytics/event_sinks.h"
#include "game/services/analytics/story_context.h"

namespace NerioGame::AnalyticsRecorder {

// The report also says in which level and chapter the player is.
static void RecordHere(std::string_view name, std::string_view source, int count)
{
    // Numbers go in as integers here, while the cash reports send theirs as text under the same
    // keys.
    RecordWithCommonParams(name, {{"fb_source_type", IfAny(source)},
                                  {"fb_current_level", ReportedPlayer::currentLevel()},
                                  {"fb_current_chapter", ReportedPlayer::chapter()},
                                  {"fb_num_int", count}});
}

// The last two arguments, the kind of gain and the kind of level, are accepted but not reported.
void RecordCoinGain(std::string_view source, int count, int currentLevel, int currentChapter, std::string_view,
                    std::string_view)
{
    RecordWithCommonParams("coin_gain", {{"fb_source_type", IfAny(source)},
                                         {"fb_num_int", count},
                                         {"fb_current_level", currentLevel},
                                         {"fb_current_chapter", currentChapter}});
}

void RecordCoinUse(std::string_view source, int count)
{
    RecordHere("coin_use", source, count);
}

void RecordDiamondGain(std::string_view source, int count, int currentLevel, int currentChapter)
{
    // The source goes in without `IfAny`, so an empty one is passed on as empty text instead of
    // being left out.
    RecordWithCommonParams("diamond_gain", {{"fb_source_type", source},
                                            {"fb_num_int", count},
                                            {"fb_current_level", currentLevel},
                                            {"fb_current_chapter", currentChapter}});
}

void RecordDiamondUse(std::string_view source, int count)
{
    RecordHere("diamond_use", source, count);
}

// Not by `RecordHere`: reports keep the order of their fields.
void RecordSliverGain(std::string_view source, int count)
{
    RecordWithCommonParams("sliver_gain", {{"fb_source_type", IfAny(source)},
                                           {"fb_num_int", count},
                                           {"fb_current_level", ReportedPlayer::currentLevel()},
                                           {"fb_current_chapter", ReportedPlayer::chapter()}});
}

void RecordSliverUse(std::string_view source, int count)
{
    RecordHere("sliver_use", source, count);
}

void RecordCrystalGain(std::string_view source, int count)
{
    RecordHere("crystal_gain", source, count);
}

void RecordCrystalUse(std::string_view source, int count)
{
    RecordHere("crystal_use", source, count);
}

void RecordCashGain(int count)
{
    // The level reported is one below the current one: at level 12 the text is "11".
    RecordWithCommonParams("cash_gain", {{"fb_num_int", std::to_string(count)},
                                         {"fb_current_level", std::to_string(ReportedPlayer::currentLevel() - 1)}});
}

void RecordCashUse(int count, int characterId, int itemId)
{
    // The chapter comes from `StoryContext`, not from `ReportedPlayer::chapter` as in the other
    // reports that look it up.
    RecordWithCommonParams("cash_use", {{"fb_num_int", std::to_string(count)},
                                        {"fb_current_level", std::to_string(ReportedPlayer::currentLevel())},
                                        {"fb_character_id", std::to_string(characterId)},
                                        {"fb_item_id", std::to_string(itemId)},
                                        {"fb_current_chapter", std::to_string(StoryContext::Instance().ChapterId)}});
}

} // namespace NerioGame::AnalyticsRecorder
