namespace Tessaroon;

/// <summary>Pastes tiles with their events alone, or decorations.</summary>
public sealed class PasteFloorWithoutDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Paste(alsoPasteDecorations: false);
}
