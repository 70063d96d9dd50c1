/*
 * Queues scripts as they wake and, before each pass, calls Start on the waiting ones, then runs
 * the StepList of that pass. Scripts that wake during a Start still join the pass that follows,
 * because StepList.Run merges its new scripts first.
 */
namespace Tessaroon.Engine;

/// <summary>Calls the scripts' Start, Update and LateUpdate. The loop runs each pass once a frame.</summary>
internal sealed class FrameSteps
{
    private readonly StepList updates = new(isLate: false);
    private readonly StepList lateUpdates = new(isLate: true);
    private List<Component> toStart = [];
    private List<Component> starting = [];

    public void Track(Component component, bool awake)
    {
        ScriptTraits traits = component.Traits;
        if (awake && traits.HasStart && !component.WasStarted) toStart.Add(component);
        if (traits.HasUpdate) Track(updates, component, awake);
        if (traits.HasLateUpdate) Track(lateUpdates, component, awake);
    }

    public void RunUpdates()
    {
        RunStarts();
        updates.Run();
    }

    public void RunLateUpdates()
    {
        RunStarts();
        lateUpdates.Run();
    }

    public void Clear()
    {
        updates.Clear();
        lateUpdates.Clear();
        toStart.Clear();
    }

    /// <summary>Starts new scripts before a pass, including those that are created by another script's Start.</summary>
    private void RunStarts()
    {
        // Swapping the lists lets a Start queue more scripts while the current batch is being
        // enumerated.
        while (toStart.Count > 0)
        {
            (toStart, starting) = (starting, toStart);
            foreach (Component component in starting)
            {
                // A script that slept and woke again before the pass is queued twice. One that is
                // asleep now is dropped here and queued anew when it wakes.
                if (component.WasStarted || !component.IsAwake) continue;
                // Set before the call, so that a script that sleeps and wakes within its own Start
                // isn't queued again.
                component.WasStarted = true;
                World.CallSafely(component, static c => c.Start());
            }
            starting.Clear();
        }
    }

    private static void Track(StepList list, Component component, bool awake)
    {
        if (awake) list.Add(component);
        else list.Remove(component);
    }
}
