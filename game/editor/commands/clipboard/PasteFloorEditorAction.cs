namespace Tessaroon;

/// <summary>Pastes tiles with what is placed by them, or decorations.</summary>
public sealed class PasteFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Paste(alsoPasteDecorations: true);
}
