namespace Tessaroon;

/// <summary>
/// The base of what moves in one of the story's rooms: on the beats of its song, and when the lamps land somewhere. With few
/// effects everybody sits still, and only looks.
/// </summary>
public abstract class RoomLife : QuorBase
{
    /// <summary>The tile on which the lamps stand.</summary>
    protected (int X, int Y) lamps;

    protected static bool IsCalm => Persistence.wantsCalm;

    /// <summary>Of the room's song; stands still with few effects.</summary>
    protected static double Beat => IsCalm ? 0 : Math.Max(0, Swinging.SongBeat);

    public override void Update()
    {
        (int X, int Y) before = lamps;
        lamps = controller.chosenPlanet.cell;
        if (lamps != before) Notice();
        Live();
    }

    /// <summary>In every frame.</summary>
    protected abstract void Live();

    /// <summary>The lamps have just landed.</summary>
    protected virtual void Notice() { }

    /// <summary>Which of several things has its turn.</summary>
    protected static int Turn(double beats, int count) => (int)(Beat / beats % count);

    /// <summary>A swing there and back, from -1 to 1.</summary>
    protected static float Wave(double beats) => (float)Math.Sin(2 * Math.PI * Beat / beats);
}
