namespace Tessaroon;

/// <summary>Runs one of two commands, depending on a condition. Either may be null.</summary>
public sealed class ConditionalEditorAction(Func<bool> evaluator, EditorAction? trueAction, EditorAction? falseAction)
    : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => (evaluator() ? trueAction : falseAction)?.Execute(editor);
}
