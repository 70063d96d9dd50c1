/*
 * Tints each lit window while one of the next tiles lies over it, and fades it back otherwise.
 * Progress is kept at the same index as in HouseFront.Windows. HouseFront must therefore have
 * filled that list before SetUp sizes the array here.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Draws the curtains of lit windows behind the next tiles: a pale path is hard to see on a bright pane.</summary>
public sealed class Curtains(HouseFront house) : StoryPiece
{
    private const int TilesAhead = 20;
    private const float PathMargin = 0.6f, DrawSeconds = 0.2f;
    private static readonly Vector2 halfPaneSize = new(0.97f, 0.53f);
    /// <summary>Colour of the light that comes through a curtain.</summary>
    private static readonly Color curtainColor = new(0.72f, 0.45f, 0.36f);

    private float[] drawProgress = [];

    public override void SetUp() => drawProgress = new float[house.Windows.Count];

    public override void Update()
    {
        for (int i = 0; i < drawProgress.Length; i++)
        {
            SpriteRenderer window = house.Windows[i];
            // A full draw takes 0.2 seconds at any frame rate, and a reversal continues from the
            // current progress.
            float change = Time.Delta / DrawSeconds * (house.IsLit(window) && IsBehindPath(window.Transform) ? 1 : -1);
            drawProgress[i] = Numbers.Clamp01(drawProgress[i] + change);
            window.Color = Color.Mix(Color.White, curtainColor, drawProgress[i]);
        }
    }

    private bool IsBehindPath(Transform window)
    {
        // The margin widens the pane so that testing tile centres is enough: at a world scale of
        // (1, 0.9), the half size is (1.57, 1.077).
        Vector2 centre = window.Position.xy(), halfSize = halfPaneSize * window.WorldScale.xy() + new Vector2(PathMargin);
        int first = Math.Max(0, controller.currentSeqID), end = Math.Min(lm.listFloors.Count, first + TilesAhead);
        for (int i = first; i < end; i++)
        {
            Vector2 distance = Vector2.Abs(lm.listFloors[i].Transform.Position.xy() - centre);
            if (distance.X < halfSize.X && distance.Y < halfSize.Y) return true;
        }
        return false;
    }
}
