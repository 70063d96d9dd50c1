namespace Tessaroon;

/// <summary>Plays at the speed kept for trying slowly: its key holds Control, which the editor asks for.</summary>
public sealed class PlayWithSpeedEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Play();
}
