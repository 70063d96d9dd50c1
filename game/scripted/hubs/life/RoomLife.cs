namespace Tessaroon;

/// <summary>
/// The base of scripts that animate one of the story's rooms: on the beats of its song, and when the planets land on another
/// tile. With reduced effects or low quality, the beats are ignored.
/// </summary>
public abstract class RoomLife : QuorBase
{
    /// <summary>The tile on which the planets are.</summary>
    protected (int X, int Y) lamps;

    protected static bool IsCalm => Persistence.wantsCalm;

    /// <summary>Beat of the room's song; 0 with reduced effects or low quality.</summary>
    protected static double Beat => IsCalm ? 0 : Math.Max(0, Swinging.SongBeat);

    public override void Update()
    {
        (int X, int Y) before = lamps;
        lamps = controller.chosenPlanet.cell;
        if (lamps != before) Notice();
        Live();
    }

    /// <summary>Called in every frame.</summary>
    protected abstract void Live();

    /// <summary>Called when the planets have landed on another tile.</summary>
    protected virtual void Notice() { }

    /// <summary>Index of the thing whose turn it is, if each turn lasts this many beats.</summary>
    protected static int Turn(double beats, int count) => (int)(Beat / beats % count);

    /// <summary>Swings between -1 and 1, there and back in this many beats.</summary>
    protected static float Wave(double beats) => (float)Math.Sin(2 * Math.PI * Beat / beats);
}
