using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Tracks the fingers on the screen. Even the shortest tap begins in one frame and ends in a later one, so that code that checks
/// once per frame never misses it. Without fingers, the mouse's left button counts as one.
/// </summary>
internal sealed class Touches
{
    public const long MouseFinger = -1;

    private readonly List<Touch> current = [];
    /// <summary>Touches that ended in the frame in which they began; they are reported as ended in the next one.</summary>
    private readonly List<(long Finger, TouchPhase Phase)> pendingEnds = [];

    public IReadOnlyList<Touch> Current => current;

    public void BeginFrame()
    {
        current.RemoveAll(static touch => touch.Phase >= TouchPhase.Ended);
        for (int i = 0; i < current.Count; i++) current[i] = current[i] with { Delta = Vector2.Zero, Phase = TouchPhase.Still };
        foreach ((long finger, TouchPhase phase) in pendingEnds) End(finger, phase);
        pendingEnds.Clear();
    }

    public void HandleEvent(in InputEvent inputEvent)
    {
        switch (inputEvent.Kind)
        {
            case InputEventKind.TouchDown:
                Begin(inputEvent.Finger, inputEvent.Value);
                break;
            case InputEventKind.TouchMove:
                Move(inputEvent.Finger, inputEvent.Value);
                break;
            case InputEventKind.TouchUp:
                End(inputEvent.Finger, TouchPhase.Ended);
                break;
            case InputEventKind.TouchCancelled:
                End(inputEvent.Finger, TouchPhase.Cancelled);
                break;
        }
    }

    /// <summary>
    /// Treats the mouse as a finger if there are no others. Called after the frame's events, because fingers move the mouse too
    /// and must not count twice.
    /// </summary>
    public void UpdateMouse(Vector2 position, bool wentDown, bool isHeld)
    {
        bool isTracked = IndexOf(MouseFinger) >= 0;
        if (!isTracked && current.Count > 0) return;
        if (wentDown && !isTracked) Begin(MouseFinger, position);
        else if (isTracked) Move(MouseFinger, position);
        if (!isHeld) End(MouseFinger, TouchPhase.Ended);
    }

    public void Clear()
    {
        current.Clear();
        pendingEnds.Clear();
    }

    private void Begin(long finger, Vector2 position)
    {
        if (IndexOf(finger) < 0) current.Add(new Touch(finger, position, Vector2.Zero, TouchPhase.Began));
    }

    private void Move(long finger, Vector2 position)
    {
        if (IndexOf(finger) is not (>= 0 and var index) || current[index].Position == position) return;
        Touch touch = current[index];
        TouchPhase phase = touch.Phase == TouchPhase.Still ? TouchPhase.Moved : touch.Phase;
        current[index] = touch with { Position = position, Delta = touch.Delta + position - touch.Position, Phase = phase };
    }

    private void End(long finger, TouchPhase phase)
    {
        if (IndexOf(finger) is not (>= 0 and var index) || current[index].Phase >= TouchPhase.Ended) return;
        if (current[index].Phase == TouchPhase.Began) pendingEnds.Add((finger, phase));
        else current[index] = current[index] with { Phase = phase };
    }

    private int IndexOf(long finger)
    {
        for (int i = 0; i < current.Count; i++)
            if (current[i].Finger == finger) return i;
        return -1;
    }
}
