#pragma once

#include "engine/core/fields.h"
#include "engine/core/listeners.h"
#include "engine/core/per_run.h"
#include "engine/ui/events.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A text with links, "<a href=shop>the shop</a>", and pictures, "<quad name=Icons/coin size=20 width=1 />".
class HyperlinkText : public Text, public PointerClickHandler
{
    FIELDS(HyperlinkText, Text)
public:
    HyperlinkText() { takesHits = true; }
    void BuildMesh(Mesh& mesh) override;
    void OnPointerClick(const PointerEvent& event) override;

    Listeners<const std::string&> onHrefClick; // what the link names
    // Finds the pictures; without one they come from the content folder.
    static PerRun<Func<Ptr<Sprite>, const std::string&>> funLoadSprite;

protected:
    struct HyperlinkSpan
    {
        int firstVertex = 0, lastVertex = 0;
        std::string target;
        std::vector<Box> hitRects; // one a line
    };

    void Created() override;
    std::string Wording() const override { return parsedText; }
    void WordingChanged() override;
    virtual std::string BuildLinkText(const std::string& text); // what is laid out; fills `links`

    std::vector<HyperlinkSpan> links;

private:
    void UpdateQuadImage();
    Ref<Image> QuadImage(size_t index);
    static Ptr<Sprite> LoadSprite(const std::string& name);
    void PlaceQuads(Mesh& mesh) const;
    void MeasureLink(HyperlinkSpan& link, const Mesh& mesh) const;

    std::vector<Ref<Image>> quadImages;
    std::vector<int> quadVertexIndices; // the lower left corner of each picture
    std::string parsedText;
};

} // namespace NerioGame
