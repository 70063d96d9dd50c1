/*
 * Wraps a callback without parameters as a command, so the editor passed to Execute goes unused.
 */
namespace Tessaroon;

/// <summary>Runs a callback.</summary>
public sealed class SimpleEditorAction(Action action) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => action();
}
