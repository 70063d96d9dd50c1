using System.Collections;

namespace Tessaroon;

/// <summary>Which commands each combination of keys runs, in the order in which they were registered.</summary>
public sealed class EditorKeybindManager(scnEditor editor) : IEnumerable<(EditorKeybind, IReadOnlyList<EditorAction>)>
{
    private readonly List<EditorKeybind> keybinds = [];
    private readonly Dictionary<EditorKeybind, List<EditorAction>> actions = [];

    public void RegisterKeybind(EditorKeybind keybind, EditorAction action)
    {
        if (!actions.TryGetValue(keybind, out List<EditorAction>? actionsOfKey))
        {
            keybinds.Add(keybind);
            actions[keybind] = actionsOfKey = [];
        }
        actionsOfKey.Add(action);
    }

    public void UnregisterKeybind(EditorKeybind keybind)
    {
        if (actions.Remove(keybind)) keybinds.Remove(keybind);
    }

    /// <summary>
    /// Runs the commands of the first pressed keybind only. Keys that add tiles come first while tiles are selected and the path
    /// isn't locked, because they may type the letter of another command.
    /// </summary>
    public bool ExecutePressedActions() =>
        (!editor.lockPathEditing && !editor.SelectionIsEmpty() && ExecutePressed(isPhysicalKey: true)) || ExecutePressed(isPhysicalKey: false);

    private bool ExecutePressed(bool isPhysicalKey)
    {
        foreach (EditorKeybind keybind in keybinds)
        {
            if (keybind.isPhysicalKey != isPhysicalKey || !keybind.IsPressed()) continue;
            Execute(actions[keybind]);
            return true;
        }
        return false;
    }

    /// <summary>Runs the commands of one key. If tiles and decorations are selected, all changes are one undo step.</summary>
    private void Execute(List<EditorAction> actionsOfKey)
    {
        bool changesBoth = actionsOfKey.Count > 1 && !editor.SelectionIsEmpty() && !editor.SelectionDecorationIsEmpty();
        using SaveStateScope? scope = changesBoth ? new SaveStateScope(editor) : null;
        new CompositeEditorAction([.. actionsOfKey]).Execute(editor);
    }

    public IEnumerator<(EditorKeybind, IReadOnlyList<EditorAction>)> GetEnumerator() =>
        keybinds.Select(keybind => (keybind, (IReadOnlyList<EditorAction>)actions[keybind])).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
