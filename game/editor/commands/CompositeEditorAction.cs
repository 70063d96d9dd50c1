/*
 * Executes the given commands one after another on the same editor; EditorKeybindManager wraps the
 * commands of a pressed key in it.
 */
namespace Tessaroon;

/// <summary>Runs several commands in order.</summary>
public sealed class CompositeEditorAction(params EditorAction[] actions) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor)
    {
        foreach (EditorAction action in actions) action.Execute(editor);
    }
}
