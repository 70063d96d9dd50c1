namespace Tessaroon;

/// <summary>
/// Pastes decorations, or tiles with their events but without attached decorations. Of a single copied tile, only the events are
/// pasted.
/// </summary>
public sealed class PasteFloorWithoutDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Paste(alsoPasteDecorations: false);
}
