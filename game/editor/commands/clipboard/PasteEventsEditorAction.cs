namespace Tessaroon;

/// <summary>Adds the copied events to those of the selected tiles.</summary>
public sealed class PasteEventsEditorAction(bool alsoPasteDecorations) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor) => editor.PasteEventsOnSelection(alsoPasteDecorations);
}
