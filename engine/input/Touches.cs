using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Tracks the fingers on the screen. Even the shortest tap begins in one frame and ends in a later one, so that code that checks
/// once per frame never misses it. Without fingers, the mouse's left button counts as one.
/// </summary>
internal sealed class Touches
{
    public const long MouseFinger = -1;

    private readonly List<Touch> now = [];
    /// <summary>Touches that ended in the frame in which they began; they are reported as ended in the next one.</summary>
    private readonly List<(long Finger, TouchPhase Phase)> ending = [];

    public IReadOnlyList<Touch> Now => now;

    public void BeginFrame()
    {
        now.RemoveAll(static touch => touch.Phase >= TouchPhase.Ended);
        for (int i = 0; i < now.Count; i++) now[i] = now[i] with { Delta = Vector2.Zero, Phase = TouchPhase.Still };
        foreach ((long finger, TouchPhase phase) in ending) End(finger, phase);
        ending.Clear();
    }

    public void Take(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputEventKind.TouchDown:
                Begin(happened.Finger, happened.Amount);
                break;
            case InputEventKind.TouchMove:
                Move(happened.Finger, happened.Amount);
                break;
            case InputEventKind.TouchUp:
                End(happened.Finger, TouchPhase.Ended);
                break;
            case InputEventKind.TouchCancelled:
                End(happened.Finger, TouchPhase.Cancelled);
                break;
        }
    }

    /// <summary>
    /// Treats the mouse as a finger if there are no others. Called after the frame's events, because fingers move the mouse too
    /// and must not count twice.
    /// </summary>
    public void FollowMouse(Vector2 position, bool wentDown, bool isHeld)
    {
        bool isFollowed = IndexOf(MouseFinger) >= 0;
        if (!isFollowed && now.Count > 0) return;
        if (wentDown && !isFollowed) Begin(MouseFinger, position);
        else if (isFollowed) Move(MouseFinger, position);
        if (!isHeld) End(MouseFinger, TouchPhase.Ended);
    }

    public void Clear()
    {
        now.Clear();
        ending.Clear();
    }

    private void Begin(long finger, Vector2 position)
    {
        if (IndexOf(finger) < 0) now.Add(new Touch(finger, position, Vector2.Zero, TouchPhase.Began));
    }

    private void Move(long finger, Vector2 position)
    {
        if (IndexOf(finger) is not (>= 0 and var index) || now[index].Position == position) return;
        Touch touch = now[index];
        TouchPhase phase = touch.Phase == TouchPhase.Still ? TouchPhase.Moved : touch.Phase;
        now[index] = touch with { Position = position, Delta = touch.Delta + position - touch.Position, Phase = phase };
    }

    private void End(long finger, TouchPhase phase)
    {
        if (IndexOf(finger) is not (>= 0 and var index) || now[index].Phase >= TouchPhase.Ended) return;
        if (now[index].Phase == TouchPhase.Began) ending.Add((finger, phase));
        else now[index] = now[index] with { Phase = phase };
    }

    private int IndexOf(long finger)
    {
        for (int i = 0; i < now.Count; i++)
            if (now[i].Finger == finger) return i;
        return -1;
    }
}
