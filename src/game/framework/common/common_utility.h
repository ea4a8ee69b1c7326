#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "app/localization.h"
#include "engine/core/big_integer.h"
#include "engine/core/date_time.h"
#include "engine/core/format.h"
#include "engine/core/ordered_map.h"
#include "engine/core/rectangle.h"
#include "engine/io/json.h"
#include "game/framework/prelude.h"

namespace engine {

class Graphic;
class Text;

} // namespace engine

namespace NerioGame {

// Small help with elements, numbers and time. Whoever hands in nothing where something is needed gets an error.
struct CommonUtility
{
    static bool IsDataReady(); // all that the start loads is there
    static void SetDataReady();

    // Elements
    static void SetAlpha(Ref<Graphic> img, float alpha);
    static void SetGraphicAlpha(Ref<Graphic> graphic, float alpha);
    static void SetAnchoredX(Ref<Rectangle> rt, float x);
    static void SetLocalRotationZ(Ref<Object> transform, float degrees);
    static void FitTextWithEllipsis(Ref<Text> textComponent, std::string_view value);
    // Lays out at once: the element and all above it that take their height from what is in them.
    static void RebuildLayoutsUpward(Ref<Rectangle> rectTransform);
    static Ref<Object> FindActiveChild(Ref<Object> parent, std::string_view path);

    // Numbers; what is nearly equal is neither greater nor less
    static bool IsGreater(float a, float b);
    static bool IsLess(float a, float b);
    static BigInteger MultiplyByFloat(const BigInteger& a, float b); // by three decimals of it

    // Time: seconds since 1970 by the local calendar
    static bool IsUnixTimeToday(int64_t time);
    static DateTime FromUnixSeconds(int64_t timeStamp);
    static int64_t ToUnixSeconds(DateTime dateTime);

    // The program
    static int GetVersionNumber(); // 123 for "1.2.3"; 0 when there are letters in it
    static app::Language GetSystemLanguage();
    // For developers: adds a map to "Doc/record.txt" beside the project.
    template<class Value> static void WriteDebugRecord(std::string_view path, const OrderedMap<std::string, Value>& dic)
    {
        AddToRecord(Format("path:{0},valueDic:{1}", path, WriteJson(dic)));
    }

private:
    static void AddToRecord(const std::string& entry);
};

} // namespace NerioGame
