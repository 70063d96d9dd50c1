namespace Tessaroon;

/// <summary>Several commands in a row.</summary>
public sealed class CompositeEditorAction(params EditorAction[] actions) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor)
    {
        foreach (EditorAction action in actions) action.Execute(editor);
    }
}
