#pragma once

#include <string>
#include <string_view>

#include "device/service.h"

namespace device {

enum class Network
{
    None,
    Mobile,
    Local
};

// The device itself: what it is, and the small messages that it shows over the game.
class Phone : public Service<Phone>
{
public:
    static std::unique_ptr<Phone> ForDesktop();

    virtual std::string AppVersion() const = 0; // "1.3.6"
    virtual std::string Model() const = 0;
    virtual std::string Id() const = 0;             // unique; empty when the platform gives none
    virtual std::string SystemLanguage() const = 0; // "de_DE", "zh_Hant_TW"
    virtual std::string Region() const = 0;         // "DE": the one that the player has set
    virtual Network Reaches() const = 0;

    virtual void ShowToast(std::string_view text) = 0;
    virtual void ShowLoading() = 0;
    virtual void HideLoading() = 0;

    virtual void AskForReview() = 0; // the platform's own stars, in the game; it decides whether they show
};

} // namespace device
