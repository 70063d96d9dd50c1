namespace Tessaroon;

/// <summary>Plays at the set speed, because the shortcut includes Control, which <c>Play</c> checks.</summary>
public sealed class PlayWithSpeedEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Play();
}
