#pragma once

#include <string>
#include <string_view>

#include "engine/ui/selectable.h"
#include "engine/ui/text.h"

namespace engine {

class Image;

// A text that the player writes. A tap selects the field and all of its text, a second one places the cursor; a tap
// elsewhere, the back and the enter key leave it.
class InputField : public Selectable, public PointerClickHandler
{
    FIELDS(InputField, Selectable, label, placeholder, m_text, limit, accepts, changed, submitted)
public:
    enum class Accepts
    {
        Anything,
        Digits,  // and a minus in front
        Password // anything, shown as dots
    };

    const std::string& GetText() const { return m_text; }
    void SetText(std::string_view text); // cut to the limit
    bool IsFocused() const { return m_isFocused; }

    void OnPointerClick(const PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;

    Ref<Text> label;       // shows what was written
    Ref<Text> placeholder; // shows while that is nothing
    int limit = 0;         // units; 0 = none
    Accepts accepts = Accepts::Anything;
    Action<std::string> changed;   // also by code
    Action<std::string> submitted; // by the enter key

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;
    void Update() override;

private:
    int Length() const { return static_cast<int>(m_units.size()); }
    void FollowKeys();
    void Type(std::u16string_view typed);
    void Replace(int from, int end, std::u16string_view with);
    void MoveCursor(int unit);
    void Show();     // the text
    void ShowMark(); // the cursor, or the selection over the text

    std::string m_text;
    std::u16string m_units;
    int m_cursor = 0;
    bool m_isFocused = false, m_isNewlySelected = false, m_allSelected = false;
    double m_cursorMoved = 0; // s; it blinks from then on
    Ref<Image> m_mark;
};
ENUM_NAMES(InputField::Accepts, Anything, Digits, Password)

} // namespace engine
