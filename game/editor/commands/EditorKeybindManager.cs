using System.Collections;

namespace Tessaroon;

/// <summary>Which commands each combination of keys runs, in the order in which they were registered.</summary>
public sealed class EditorKeybindManager(scnEditor editor) : IEnumerable<(EditorKeybind, IReadOnlyList<EditorAction>)>
{
    private readonly List<EditorKeybind> keybinds = [];
    private readonly Dictionary<EditorKeybind, List<EditorAction>> actions = [];

    public void RegisterKeybind(EditorKeybind keybind, EditorAction action)
    {
        if (!actions.TryGetValue(keybind, out List<EditorAction>? present))
        {
            keybinds.Add(keybind);
            actions[keybind] = present = [];
        }
        present.Add(action);
    }

    public void UnregisterKeybind(EditorKeybind keybind)
    {
        if (actions.Remove(keybind)) keybinds.Remove(keybind);
    }

    /// <summary>
    /// Runs what the first pressed combination stands for; the others wait for their own press. Where the letters lie
    /// elsewhere, a key of the path may write that of another command: it lays tiles while it can.
    /// </summary>
    public bool ExecutePressedActions() =>
        (!editor.lockPathEditing && !editor.SelectionIsEmpty() && ExecuteFirst(isPlace: true)) || ExecuteFirst(isPlace: false);

    private bool ExecuteFirst(bool isPlace)
    {
        foreach (EditorKeybind keybind in keybinds)
        {
            if (keybind.isPlace != isPlace || !keybind.IsPressed()) continue;
            Execute(actions[keybind]);
            return true;
        }
        return false;
    }

    /// <summary>Where a key acts on tiles and on decorations, and both are selected, one undo takes back both.</summary>
    private void Execute(List<EditorAction> together)
    {
        bool actsTwice = together.Count > 1 && !editor.SelectionIsEmpty() && !editor.SelectionDecorationIsEmpty();
        using SaveStateScope? scope = actsTwice ? new SaveStateScope(editor) : null;
        new CompositeEditorAction([.. together]).Execute(editor);
    }

    public IEnumerator<(EditorKeybind, IReadOnlyList<EditorAction>)> GetEnumerator() =>
        keybinds.Select(keybind => (keybind, (IReadOnlyList<EditorAction>)actions[keybind])).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
