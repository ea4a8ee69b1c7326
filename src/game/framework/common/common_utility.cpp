/*
 * Collects helpers for graphics, layouts, texts that have to fit, float comparison, times and the
 * app's version and language. The flag for ready data is the only state kept here. Time
 * conversions go through TimeUtil, and both float comparisons rest on IsNearlyEqual.
 * FitTextWithEllipsis measures through UnitsThatFit before it sets a text.
 */
#include "game/framework/common/common_utility.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "device/phone.h"
#include "engine/assets/assets.h"
#include "engine/core/error.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/ui/layout_fitters.h"
#include "engine/ui/text.h"
#include "game/framework/time_util.h"

namespace NerioGame {

namespace {

PerRun<bool> isDataReady;

bool IsNearlyEqual(float a, float b)
{
    // Grows with the numbers: 1000 and 1000.0005 count as equal, as the tolerance is about 0.001,
    // but 1 and 1.0005 don't.
    float tolerance = 0.000001f * std::max(std::abs(a), std::abs(b));
    // The lower bound matters at zero: the tolerance would be 0 there, and 0 < 0 would make zero
    // differ from itself.
    return std::abs(b - a) < std::max(tolerance, 8 * std::numeric_limits<float>::denorm_min());
}

size_t UnitsThatFit(const Text& text, std::u16string_view units)
{
    TextStyle style = text.Style();
    // Set on a copy, so the text's own style stays as it is. With it the layout holds just the
    // units that have room, and their count is the result.
    style.cuts = true;
    TextLayout layout;
    layout.Read(units, style, *Assets::Load<Font>(style.font));
    layout.Arrange(text.Rect()->Local());
    return layout.Units().size();
}

std::string FolderAbove(const std::string& path)
{
    // \"/a/b/c\" gives \"/a/b\"; a path without a slash comes back whole.
    return path.substr(0, path.rfind('/'));
}

} // namespace

bool CommonUtility::IsDataReady()
{
    return *isDataReady;
}

void CommonUtility::SetDataReady()
{
    *isDataReady = true;
}

void CommonUtility::SetAlpha(Ref<Graphic> img, float alpha)
{
    img->SetTint(img->Tint().WithAlpha(alpha));
}

void CommonUtility::SetGraphicAlpha(Ref<Graphic> graphic, float alpha)
{
    SetAlpha(graphic, alpha);
}

void CommonUtility::SetAnchoredX(Ref<Rectangle> rt, float x)
{
    rt->SetPosition({x, rt->Position().y});
}

void CommonUtility::SetLocalRotationZ(Ref<Object> transform, float degrees)
{
    Vec3 angles = transform->LocalAngles();
    transform->SetLocalAngles({angles.x, angles.y, degrees});
}

void CommonUtility::FitTextWithEllipsis(Ref<Text> textComponent, std::string_view value)
{
    std::u16string units = ToUnits(value);
    size_t fitting = UnitsThatFit(*textComponent, units);
    if (fitting >= units.size()) return textComponent->SetText(value);
    // Three units make room for the ellipsis: of 20 that fit, 17 stay. The lower bound of 3 keeps
    // the unsigned difference from wrapping when fewer fit, and then the ellipsis stands alone.
    units.resize(std::max<size_t>(fitting, 3) - 3);
    textComponent->SetText(ToUtf8(units) + "…");
}

void CommonUtility::RebuildLayoutsUpward(Ref<Rectangle> rectTransform)
{
    // Goes from the inside out, so an outer layout measures inner ones that are already up to
    // date. It stops at the first object without a rectangle.
    for (Ref<Object> at = rectTransform->Owner(); at && at->Rect(); at = at->Parent()) {
        auto fitter = at->Get<SizeFitter>();
        if (fitter && fitter->Along(1) == Fit::Preferred) Layout::Now(*at->Rect());
    }
}

Ref<Object> CommonUtility::FindActiveChild(Ref<Object> parent, std::string_view path)
{
    for (std::string_view name : Split(path, '/')) {
        auto children = parent->Children();
        // Takes the first active child of that name at each step and never goes back: for \"a/b\"
        // with two active children \"a\", just the first is searched for \"b\".
        auto found = std::ranges::find_if(
            children, [name](Object* child) { return child->Name() == name && child->IsActiveItself(); });
        if (found == children.end()) return nullptr;
        parent = *found;
    }
    return parent;
}

bool CommonUtility::IsGreater(float a, float b)
{
    // Nearly equal numbers are neither greater nor less, so IsGreater and IsLess can both be
    // false.
    return a > b && !IsNearlyEqual(a, b);
}

bool CommonUtility::IsLess(float a, float b)
{
    return a < b && !IsNearlyEqual(a, b);
}

BigInteger CommonUtility::MultiplyByFloat(const BigInteger& a, float b)
{
    // Keeps three decimals of b and divides last, so that they count: 10 times 1.2345 is 10 * 1234
    // / 1000, which gives 12. A factor below 0.001 gives 0.
    return a * BigInteger::Cut(b * 1000) / 1000;
}

bool CommonUtility::IsUnixTimeToday(int64_t time)
{
    return TimeUtil::IsToday(FromUnixSeconds(time));
}

DateTime CommonUtility::FromUnixSeconds(int64_t timeStamp)
{
    return TimeUtil::UnixToLocalDateTime(timeStamp);
}

int64_t CommonUtility::ToUnixSeconds(DateTime dateTime)
{
    return TimeUtil::LocalDateTimeToUnix(dateTime);
}

int CommonUtility::GetVersionNumber()
{
    int32_t number = 0;
    // Joins the digits: \"1.4.2\" gives 142. A version that is no number without its dots gives 0.
    return ReadNumber(Replace(device::Phone::Current().AppVersion(), ".", ""), number) ? number : 0;
}

app::Language CommonUtility::GetSystemLanguage()
{
    return app::Localization::SystemLanguage();
}

void CommonUtility::AddToRecord(const std::string& entry)
{
    // Two levels up: assets in \"/p/app/Assets\" put the record into \"/p/Doc\".
    std::string folder = FolderAbove(FolderAbove(Files::AssetFolder())) + "/Doc";
    // The entry is only tried once the folder is there, and a failure of either step raises below.
    bool isWritten = Files::CreateFolder(folder) && Files::Append(folder + "/record.txt", entry + "\n\n\n");
    if (!isWritten) throw Error("the record can't be written: " + Files::LastError());
}

} // namespace NerioGame
