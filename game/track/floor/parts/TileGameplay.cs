namespace Tessaroon;

/// <summary>How a tile is played, if it needs more than a simple landing: pauses, holds, several taps and the like.</summary>
internal sealed class TileGameplay
{
    public float RadiusScale = 1, ExtraBeats;
    public int CountdownTicks;
    public float AngleCorrectionType = -1;
    public Ease PlanetEase = Ease.Linear;
    public int PlanetEaseParts = 1;
    public EasePartBehavior PlanetEasePartBehavior;
    public int TapsNeeded = 1, TapsSoFar;
    public double MarginScale = 1;
    public float HoldDistance, HoldOpacity = 1, HoldCompletion, HoldCompletionEased;
    public bool ShowsHoldTiming;
    public scrHoldRenderer? HoldRenderer;
    public LineRenderer? GuideLine;
    public List<PlanetRenderer>? GuidePlanets;
}
