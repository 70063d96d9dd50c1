namespace Tessaroon.Engine;

/// <summary>
/// The scripts that take part in one pass of the frame, by declared order and then by age. A pass runs those that were in the
/// list at its start; scripts may be added and removed meanwhile. Sleeping scripts cost nothing.
/// </summary>
internal sealed class StepList(bool isLate)
{
    private readonly List<Component?> steps = [];
    private readonly List<Component> arrivals = [];
    private readonly Comparison<Component> byOrder = isLate
        ? static (a, b) => Compare(a.Traits.LateOrder, b.Traits.LateOrder, a, b)
        : static (a, b) => Compare(a.Traits.FrameOrder, b.Traits.FrameOrder, a, b);
    private int holes;

    public void Add(Component component) => arrivals.Add(component);

    public void Remove(Component component)
    {
        int slot = isLate ? component.LateUpdateSlot : component.UpdateSlot;
        if (slot < 0)
        {
            arrivals.Remove(component);
            return;
        }
        steps[slot] = null;
        SetSlot(component, -1);
        holes++;
    }

    public void Run()
    {
        if (arrivals.Count > 0 || holes > 64 + steps.Count / 2) TakeIn();
        for (int i = 0, count = steps.Count; i < count; i++)
        {
            if (steps[i] is not { } component) continue;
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
        steps.Clear();
        arrivals.Clear();
        holes = 0;
    }

    private void TakeIn()
    {
        arrivals.Sort(byOrder);
        if (holes > 0) steps.RemoveAll(static step => step == null);
        holes = 0;
        // Merge the new scripts from the end of the list. They are few, and most belong near the end, because they are the
        // youngest.
        int from = steps.Count - 1, next = arrivals.Count - 1;
        for (int i = 0; i < arrivals.Count; i++) steps.Add(null);
        for (int to = steps.Count - 1; next >= 0; to--)
            steps[to] = from >= 0 && byOrder(steps[from]!, arrivals[next]) > 0 ? steps[from--] : arrivals[next--];
        arrivals.Clear();
        for (int i = 0; i < steps.Count; i++) SetSlot(steps[i]!, i);
    }

    private void SetSlot(Component component, int slot)
    {
        if (isLate) component.LateUpdateSlot = slot;
        else component.UpdateSlot = slot;
    }

    private static int Compare(int orderA, int orderB, Component a, Component b) =>
        orderA != orderB ? orderA.CompareTo(orderB) : a.Id.CompareTo(b.Id);
}
