/*
 * Opens the desktop's mail program with a draft: the parts are escaped, joined to one mailto
 * address and handed to xdg-open.
 */
#include "device/desktop/desktop_mail.h"

#include <cctype>

#include "device/desktop/desktop.h"

namespace device {

using namespace engine;

// Escapes all bytes but letters, digits and those in `plain`.
static std::string Escaped(std::string_view text, std::string_view plain)
{
    std::string escaped;
    for (unsigned char letter : text) {
        // Bytes from 128 on are escaped whatever the locale calls them: "ü" in UTF-8 becomes
        // "%C3%BC".
        if (letter < 128 && (std::isalnum(letter) || plain.find(letter) != plain.npos))
            escaped += static_cast<char>(letter);
        else
            escaped += Format("%{0:X2}", static_cast<int>(letter));
    }
    return escaped;
}

std::unique_ptr<Mail> Mail::ForDesktop()
{
    return std::make_unique<DesktopMail>();
}

void DesktopMail::Write(std::string_view address, std::string_view subject, std::string_view body)
{
    // An unescaped "&" in the subject would end that field early; it becomes "%26".
    std::string url = Format("mailto:{0}?subject={1}&body={2}", Escaped(address, "-._~@+"), Escaped(subject, "-._~"),
                             Escaped(body, "-._~"));
    Note("Write {0}", url);
    Desktop::Start({"xdg-open", url});
}

} // namespace device
