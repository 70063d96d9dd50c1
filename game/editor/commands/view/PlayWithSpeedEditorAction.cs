namespace Tessaroon;

/// <summary>Plays at the speed that is set for playtests with Control held. <c>Play</c> checks the key itself.</summary>
public sealed class PlayWithSpeedEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor) => editor.Play();
}
