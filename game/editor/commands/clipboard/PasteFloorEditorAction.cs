namespace Tessaroon;

/// <summary>
/// Pastes decorations, or tiles with their events and attached decorations. Of a single copied tile, only these are pasted.
/// </summary>
public sealed class PasteFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Paste(alsoPasteDecorations: true);
}
