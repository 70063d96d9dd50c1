namespace Tessaroon;

/// <summary>A smaller interface.</summary>
public sealed class ZoomOutUiEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ZoomOutUI();
}
