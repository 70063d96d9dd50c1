namespace Tessaroon;

/// <summary>Which command each combination of keys runs.</summary>
public sealed class EditorKeybindManager(scnEditor editor)
{
    private readonly scnEditor editor = editor;

    public bool ExecutePressedActions() => !editor.Exists();
}
