namespace Tessaroon;

/// <summary>Pastes decorations, or tiles with their events but without attached decorations.</summary>
public sealed class PasteFloorWithoutDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Paste(alsoPasteDecorations: false);
}
