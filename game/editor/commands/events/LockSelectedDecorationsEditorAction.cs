namespace Tessaroon;

/// <summary>Locks the selected decorations, or unlocks them when all are locked.</summary>
public sealed class LockSelectedDecorationsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor) => editor.ToggleLockOfSelectedDecorations();
}
