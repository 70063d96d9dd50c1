/*
 * Scores the focusable controls under the same canvas by the world X and Y of their centres, and
 * returns the cheapest one ahead, or null. The direction must have length 1, or the split into
 * ahead and sideways distance is wrong.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Finds the next control in a direction, for keys and game pads.</summary>
internal static class ControlNavigation
{
    /// <summary>How much more distance to the side counts than distance straight ahead.</summary>
    private const float SidewaysCost = 3;

    public static Control? FindNext(Control from, Vector2 direction)
    {
        Vector2 start = CentreOf(from);
        Control? best = null;
        float lowestCost = float.MaxValue;
        foreach (Control control in CanvasOf(from).Object.GetAllInChildren<Control>())
        {
            if (control == from || control is not { IsInteractable: true, TakesFocus: true, IsAwake: true }) continue;
            Vector2 offset = CentreOf(control) - start;
            float ahead = Vector2.Dot(offset, direction);
            if (ahead <= 1e-3f) continue;
            // For direction (1, 0), an offset of (10, 5) costs 10 + 3 * 5 = 25, so a control
            // straight ahead at 20 wins.
            float cost = ahead + SidewaysCost * (offset - direction * ahead).Length();
            if (cost >= lowestCost) continue;
            lowestCost = cost;
            best = control;
        }
        return best;
    }

    /// <summary>
    /// Without a canvas above it, the search starts at the control's own object.
    /// </summary>
    private static Component CanvasOf(Control control) => control.Object.GetInParents<Canvas>() ?? (Component)control;

    private static Vector2 CentreOf(Control control)
    {
        RectTransform rect = control.Object.RectTransform;
        Vector3 position = rect.ToWorld(new Vector3((rect.Min + rect.Max) / 2, 0));
        return new Vector2(position.X, position.Y);
    }
}
