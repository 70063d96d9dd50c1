namespace Tessaroon;

/// <summary>The help that lists every key of the editor.</summary>
public sealed class ShortcutsPanel : QuorBase
{
    public void Init(EditorKeybindManager keys) { }
}
