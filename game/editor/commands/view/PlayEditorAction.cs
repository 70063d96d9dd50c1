namespace Tessaroon;

/// <summary>Plays from the selected tile.</summary>
public sealed class PlayEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Play();
}
