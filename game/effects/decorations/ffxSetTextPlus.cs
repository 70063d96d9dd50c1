/*
 * Decode stores the tags and the text, and StartEffect gives this text to each matching text
 * decoration at once, so Decode has to run first.
 */
namespace Tessaroon;

/// <summary>Gives text decorations a new text (SetText events).</summary>
public sealed class ffxSetTextPlus : ffxPlusBase
{
    private TaggedDecorations targets;

    public string targetString = "";

    public override void Decode(LevelEvent evnt)
    {
        targets = TaggedDecorations.Of(evnt);
        // A missing text becomes an empty one.
        targetString = evnt.GetString("decText") ?? "";
    }

    public override void StartEffect()
    {
        if (ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) return;
        foreach (scrTextDecoration text in targets.Find<scrTextDecoration>()) text.SetText(targetString);
    }
}
