namespace Tessaroon.Engine;

/// <summary>
/// The scripts that take part in one pass of the frame, by declared order and then by age. A pass runs those that were in the
/// list at its start; scripts may be added and removed meanwhile. Sleeping scripts cost nothing.
/// </summary>
internal sealed class StepList(bool isLate)
{
    private readonly List<Component?> scripts = [];
    private readonly List<Component> newScripts = [];
    private readonly Comparison<Component> byOrder = isLate
        ? static (a, b) => Compare(a.Traits.LateOrder, b.Traits.LateOrder, a, b)
        : static (a, b) => Compare(a.Traits.FrameOrder, b.Traits.FrameOrder, a, b);
    private int removedCount;

    public void Add(Component component) => newScripts.Add(component);

    public void Remove(Component component)
    {
        int slot = isLate ? component.LateUpdateSlot : component.UpdateSlot;
        if (slot < 0)
        {
            newScripts.Remove(component);
            return;
        }
        scripts[slot] = null;
        SetSlot(component, -1);
        removedCount++;
    }

    public void Run()
    {
        if (newScripts.Count > 0 || removedCount > 64 + scripts.Count / 2) MergeNewScripts();
        for (int i = 0, count = scripts.Count; i < count; i++)
        {
            if (scripts[i] is not { } component) continue;
            try
            {
                if (isLate) component.LateUpdate();
                else component.Update();
            }
            catch (Exception error)
            {
                Log.Exception(error, component);
            }
        }
    }

    public void Clear()
    {
        scripts.Clear();
        newScripts.Clear();
        removedCount = 0;
    }

    private void MergeNewScripts()
    {
        newScripts.Sort(byOrder);
        if (removedCount > 0) scripts.RemoveAll(static script => script == null);
        removedCount = 0;
        // Merge the new scripts from the end of the list. They are few, and most belong near the end, because they are the
        // youngest.
        int from = scripts.Count - 1, next = newScripts.Count - 1;
        for (int i = 0; i < newScripts.Count; i++) scripts.Add(null);
        for (int to = scripts.Count - 1; next >= 0; to--)
            scripts[to] = from >= 0 && byOrder(scripts[from]!, newScripts[next]) > 0 ? scripts[from--] : newScripts[next--];
        newScripts.Clear();
        for (int i = 0; i < scripts.Count; i++) SetSlot(scripts[i]!, i);
    }

    private void SetSlot(Component component, int slot)
    {
        if (isLate) component.LateUpdateSlot = slot;
        else component.UpdateSlot = slot;
    }

    private static int Compare(int orderA, int orderB, Component a, Component b) =>
        orderA != orderB ? orderA.CompareTo(orderB) : a.Id.CompareTo(b.Id);
}
