namespace Tessaroon;

/// <summary>
/// The base of scripts that animate one of the story's rooms: on the beats of its song, and when the planets land on another
/// tile. With reduced effects or low quality, the beats are ignored.
/// </summary>
public abstract class RoomAnimation : QuorBase
{
    protected (int X, int Y) planetTile;

    protected static bool IsMotionReduced => Persistence.prefersReducedMotion;

    /// <summary>Beat of the room's song; 0 with reduced effects or low quality.</summary>
    protected static double Beat => IsMotionReduced ? 0 : Math.Max(0, Swinging.SongBeat);

    public override void Update()
    {
        (int X, int Y) previous = planetTile;
        planetTile = controller.chosenPlanet.cell;
        if (planetTile != previous) OnPlanetsLanded();
        Animate();
    }

    /// <summary>Called in every frame.</summary>
    protected abstract void Animate();

    /// <summary>Called when the planets have landed on another tile.</summary>
    protected virtual void OnPlanetsLanded() { }

    /// <summary>Index of the thing whose turn it is, if each turn lasts this many beats.</summary>
    protected static int CycleIndex(double beatsPerStep, int count) => (int)(Beat / beatsPerStep % count);

    /// <summary>Swings between -1 and 1, there and back in this many beats.</summary>
    protected static float Oscillate(double periodBeats) => (float)Math.Sin(2 * Math.PI * Beat / periodBeats);
}
