/*
 * Asks for the pictures of a talk before it is shown, going through its foreground and its
 * pendants, and gets the words of a button.
 */
#include "game/story/model/story_talk.h"

#include "engine/assets/assets.h"
#include "game/story/model/story_message.h"
#include "game/story/model/story_text.h"

namespace NerioGame {

std::string StoryButton::ButtonLocalizationText() const
{
    return StoryText(btnTextLocalizationId, buttonText);
}

static void Want(Ptr<Sprite> picture)
{
    if (picture) Assets::Load<Sprite>(picture->name);
}

static void Want(const StoryForeground& foreground)
{
    // Chapter 0 means the present clothes, so the plain picture is left out. For chapter 3 the
    // outfit may turn out to be missing, so the plain picture is asked for as well.
    bool isSurelyDressed = foreground.needUndertake && foreground.undertakeChapterId < 1;
    if (!isSurelyDressed) Want(foreground.GetStatusSprite());
    Want(foreground.closeUp);
    Want(foreground.undertakeBackground);
    if (foreground.prefab) foreground.prefab->WantPictures();
    // The kind of data is known only at run time; without data both casts give null and nothing
    // more is loaded.
    if (auto* chat = dynamic_cast<StoryMessage*>(foreground.prefabData.get())) {
        Want(chat->phoneHoldImg);
        Want(chat->phoneBackgroundImg);
        for (auto& message : chat->talkList) {
            Want(message.avatar);
            Want(message.image);
        }
    } else if (auto* pictures = dynamic_cast<StoryImageSelections*>(foreground.prefabData.get())) {
        Want(pictures->DefaultSprite);
        for (auto& selection : pictures->Selections) {
            Want(selection.Image);
            Want(selection.Icon);
        }
    }
}

void StoryTalk::WantPictures() const
{
    if (foreground) Want(*foreground);
    for (auto& pendant : pendantList) {
        if (pendant && pendant->obj) pendant->obj->WantPictures();
    }
}

} // namespace NerioGame
