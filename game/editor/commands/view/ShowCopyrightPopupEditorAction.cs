namespace Tessaroon;

/// <summary>Shows the agreement on music rights again.</summary>
public sealed class ShowCopyrightPopupEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor) => editor.ShowPopup(true, PopupType.CopyrightWarning, skipAnim: true);
}
