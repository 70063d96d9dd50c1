/*
 * Picks the nearest focusable control by comparing middles in world space, with offsets to the
 * side weighing more than distance ahead.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Finds the next control in a direction, for keys and game pads.</summary>
internal static class ControlSteps
{
    /// <summary>How much more distance to the side counts than distance straight ahead.</summary>
    private const float SideCost = 3;

    public static Control? Next(Control from, Vector2 direction)
    {
        Vector2 start = MiddleOf(from);
        Control? best = null;
        float least = float.MaxValue;
        foreach (Control control in CanvasOf(from).Object.GetAllInChildren<Control>())
        {
            if (control == from || control is not { IsInteractable: true, TakesFocus: true, IsAwake: true }) continue;
            Vector2 way = MiddleOf(control) - start;
            // Needs a direction of length 1: only then is this the distance ahead, and the rest of
            // the way the sideways part.
            float ahead = Vector2.Dot(way, direction);
            if (ahead <= 1e-3f) continue;
            // Going right, a control 100 straight ahead costs 100, while one 40 ahead and 30 up
            // costs 40 + 3 * 30 = 130 and loses.
            float cost = ahead + SideCost * (way - direction * ahead).Length();
            if (cost >= least) continue;
            least = cost;
            best = control;
        }
        return best;
    }

    private static Component CanvasOf(Control control) => control.Object.GetInParents<Canvas>() ?? (Component)control;

    private static Vector2 MiddleOf(Control control)
    {
        RectTransform rect = control.Object.RectTransform;
        Vector3 place = rect.ToWorld(new Vector3((rect.Min + rect.Max) / 2, 0));
        return new Vector2(place.X, place.Y);
    }
}
