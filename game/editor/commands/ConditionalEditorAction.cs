namespace Tessaroon;

/// <summary>One of two commands, or nothing where it is missing.</summary>
public sealed class ConditionalEditorAction(Func<bool> evaluator, EditorAction? trueAction, EditorAction? falseAction)
    : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => (evaluator() ? trueAction : falseAction)?.Execute(editor);
}
