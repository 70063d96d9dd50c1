namespace Tessaroon;

/// <summary>Shows the log file in its folder.</summary>
public sealed class OpenLogDirectoryEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor) => QelEditorUtils.OpenLogDirectory();
}
