namespace Tessaroon;

/// <summary>When the planets reach the tile, and how they turn on it. Set by the level maker and the level's events.</summary>
public sealed partial class scrFloor
{
    private LazyFields<TileGameplay> play;

    /// <summary>Factor on the song's tempo.</summary>
    public float speed = 1;
    /// <summary>Song time of the landing in seconds. The second field is in real time, at the song's pitch.</summary>
    public double entryTime;
    public double entryTimePitchAdj;
    public double entryBeat;
    /// <summary>Additional beats before the next tile, because of a pause or a free-roam field.</summary>
    public float extraBeats { get => play.Value.ExtraBeats; set { if (value != extraBeats) play.Writable.ExtraBeats = value; } }
    public int countdownTicks { get => play.Value.CountdownTicks; set { if (value != countdownTicks) play.Writable.CountdownTicks = value; } }
    /// <summary>How the planet moves to its new angle when a pause begins: 1 forwards, -1 backwards, 0 jumps.</summary>
    public float angleCorrectionType
    {
        get => play.Value.AngleCorrectionType;
        set { if (value != angleCorrectionType) play.Writable.AngleCorrectionType = value; }
    }

    public int numPlanets = 2;
    public float radiusScale { get => play.Value.RadiusScale; set { if (value != radiusScale) play.Writable.RadiusScale = value; } }
    public Ease planetEase { get => play.Value.PlanetEase; set { if (value != planetEase) play.Writable.PlanetEase = value; } }
    public int planetEaseParts { get => play.Value.PlanetEaseParts; set { if (value != planetEaseParts) play.Writable.PlanetEaseParts = value; } }
    public EasePartBehavior planetEasePartBehavior
    {
        get => play.Value.PlanetEasePartBehavior;
        set { if (value != planetEasePartBehavior) play.Writable.PlanetEasePartBehavior = value; }
    }

    public int tapsNeeded { get => play.Value.TapsNeeded; set { if (value != tapsNeeded) play.Writable.TapsNeeded = value; } }
    public int tapsSoFar { get => play.Value.TapsSoFar; set { if (value != tapsSoFar) play.Writable.TapsSoFar = value; } }
    /// <summary>Factor on the minimum angles of the hit windows.</summary>
    public double marginScale { get => play.Value.MarginScale; set { if (value != marginScale) play.Writable.MarginScale = value; } }
    /// <summary>Whether the tile is played automatically.</summary>
    public bool auto;
    private bool _showStatusText;
    /// <summary>Whether misses are forgiven here. They aren't if the player has limited which judgements count.</summary>
    public bool isSafe;
    public bool hideJudgment;
    public HitMargin grade;

    /// <summary>Extra full turns while the key is held; -1 if the tile isn't a hold.</summary>
    public int holdLength = -1;
    public float holdDistance { get => play.Value.HoldDistance; set { if (value != holdDistance) play.Writable.HoldDistance = value; } }
    public float holdOpacity { get => play.Value.HoldOpacity; set { if (value != holdOpacity) play.Writable.HoldOpacity = value; } }
    public bool showHoldTiming { get => play.Value.ShowsHoldTiming; set { if (value != showHoldTiming) play.Writable.ShowsHoldTiming = value; } }
    public float holdCompletion { get => play.Value.HoldCompletion; set { if (value != holdCompletion) play.Writable.HoldCompletion = value; } }
    public float holdCompletionEased
    {
        get => play.Value.HoldCompletionEased;
        set { if (value != holdCompletionEased) play.Writable.HoldCompletionEased = value; }
    }
    public scrHoldRenderer? holdRenderer { get => play.Value.HoldRenderer; set { if (value != holdRenderer) play.Writable.HoldRenderer = value; } }

    /// <summary>The polygon that shows the new ring on a tile where planets join.</summary>
    public LineRenderer? multiplanetLine { get => play.Value.GuideLine; set { if (value != multiplanetLine) play.Writable.GuideLine = value; } }
    public List<PlanetRenderer> dummyPlanets => play.Writable.GuidePlanets ??= [];

    public double entryTimeAfterExtraBeats => entryTime + conductor.crotchetAtStart * extraBeats / speed;
    public bool showStatusText { get => auto && _showStatusText; set => _showStatusText = value; }

    public void ClearGuidePlanets() => play.Value.GuidePlanets?.Clear();
}
