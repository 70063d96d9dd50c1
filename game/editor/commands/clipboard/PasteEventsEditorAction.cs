namespace Tessaroon;

/// <summary>Adds copied events to the selected tiles. Those of several tiles are added from the selected tile on.</summary>
public sealed class PasteEventsEditorAction(bool alsoPasteDecorations) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor) => editor.PasteEventsOnSelection(alsoPasteDecorations);
}
