namespace Tessaroon;

/// <summary>A larger interface.</summary>
public sealed class ZoomInUiEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ZoomInUI();
}
