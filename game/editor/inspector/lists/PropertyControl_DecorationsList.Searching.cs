/*
 * Supplies the editor's decorations as the events to search, and decides which of them a word
 * matches. IsOfType handles the name of a kind, and IsFound looks for a part of a name or tag.
 */
namespace Tessaroon;

/// <summary>By which words a decoration is found.</summary>
public sealed partial class PropertyControl_DecorationsList
{
    /// <summary>
    /// Shared texts for missing values, which stay empty until OnCreate looks them up.
    /// </summary>
    public static string stringItemNoText = "", stringItemNoImage = "", stringItemNoTag = "";

    protected override IReadOnlyList<LevelEvent> Source => editor.decorations;

    public override void OnCreate()
    {
        base.OnCreate();
        stringItemNoText = QelString.NameOfNothing("editor.noText");
        stringItemNoImage = QelString.NameOfNothing("editor.noImage");
        stringItemNoTag = QelString.NameOfNothing("editor.noTag");
    }

    public override void FilterSearchResults(string search, bool adjustRect)
    {
        base.FilterSearchResults(search, adjustRect);
        scrDecorationManager manager = editor.customLevel.decManager;
        if (manager.hoveredDecoration is { } hovered)
            manager.ShowHoverBorders(hovered, false, selectedDecorations.Contains(hovered));
    }

    /// <summary>
    /// Words are compared exactly, in lower case. A word other than these three matches nothing.
    /// </summary>
    protected override bool IsOfType(LevelEvent source, string word) => word switch
    {
        "image" => source.eventType == LevelEventType.AddDecoration,
        "text" => source.eventType == LevelEventType.AddText,
        "particle" => source.eventType == LevelEventType.AddParticle,
        _ => false,
    };

    /// <summary>
    /// Only the name and tag are converted, so the text must already be in lower case. An event
    /// without a decoration is never found, and one with an empty Name can only be found by its
    /// tag.
    /// </summary>
    protected override bool IsFound(LevelEvent source, string text)
    {
        if (scrDecorationManager.GetDecoration(source) is not { } decoration) return false;
        return (decoration.Name.Length > 0 && decoration.decorationName.ToLowerInvariant().Contains(text))
            || decoration.decorationTag.ToLowerInvariant().Contains(text);
    }
}
