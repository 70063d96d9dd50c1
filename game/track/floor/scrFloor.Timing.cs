namespace Tessaroon;

/// <summary>When the planets reach the tile, and how they turn on it. Set by the level maker and the level's events.</summary>
public sealed partial class scrFloor
{
    private Rare<TilePlay> play;

    /// <summary>Factor on the song's tempo.</summary>
    public float speed = 1;
    /// <summary>Song time of the landing in seconds. The second field is in real time, at the song's pitch.</summary>
    public double entryTime;
    public double entryTimePitchAdj;
    public double entryBeat;
    /// <summary>Additional beats before the next tile, because of a pause or a free-roam field.</summary>
    public float extraBeats { get => play.Now.ExtraBeats; set { if (value != extraBeats) play.Own.ExtraBeats = value; } }
    public int countdownTicks { get => play.Now.CountdownTicks; set { if (value != countdownTicks) play.Own.CountdownTicks = value; } }
    /// <summary>How the planet moves to its new angle when a pause begins: 1 forwards, -1 backwards, 0 jumps.</summary>
    public float angleCorrectionType
    {
        get => play.Now.AngleCorrectionType;
        set { if (value != angleCorrectionType) play.Own.AngleCorrectionType = value; }
    }

    public int numPlanets = 2;
    public float radiusScale { get => play.Now.RadiusScale; set { if (value != radiusScale) play.Own.RadiusScale = value; } }
    public Ease planetEase { get => play.Now.PlanetEase; set { if (value != planetEase) play.Own.PlanetEase = value; } }
    public int planetEaseParts { get => play.Now.PlanetEaseParts; set { if (value != planetEaseParts) play.Own.PlanetEaseParts = value; } }
    public EasePartBehavior planetEasePartBehavior
    {
        get => play.Now.PlanetEasePartBehavior;
        set { if (value != planetEasePartBehavior) play.Own.PlanetEasePartBehavior = value; }
    }

    public int tapsNeeded { get => play.Now.TapsNeeded; set { if (value != tapsNeeded) play.Own.TapsNeeded = value; } }
    public int tapsSoFar { get => play.Now.TapsSoFar; set { if (value != tapsSoFar) play.Own.TapsSoFar = value; } }
    /// <summary>Factor on the minimum angles of the hit windows.</summary>
    public double marginScale { get => play.Now.MarginScale; set { if (value != marginScale) play.Own.MarginScale = value; } }
    /// <summary>Whether the tile is played automatically.</summary>
    public bool auto;
    public bool _showStatusText;
    /// <summary>Whether misses are forgiven here. They aren't if the player has limited which judgements count.</summary>
    public bool isSafe;
    public bool hideJudgment;
    public HitMargin grade;

    /// <summary>Extra full turns while the key is held; -1 if the tile isn't a hold.</summary>
    public int holdLength = -1;
    public float holdDistance { get => play.Now.HoldDistance; set { if (value != holdDistance) play.Own.HoldDistance = value; } }
    public float holdOpacity { get => play.Now.HoldOpacity; set { if (value != holdOpacity) play.Own.HoldOpacity = value; } }
    public bool showHoldTiming { get => play.Now.ShowsHoldTiming; set { if (value != showHoldTiming) play.Own.ShowsHoldTiming = value; } }
    public float holdCompletion { get => play.Now.HoldCompletion; set { if (value != holdCompletion) play.Own.HoldCompletion = value; } }
    public float holdCompletionEased
    {
        get => play.Now.HoldCompletionEased;
        set { if (value != holdCompletionEased) play.Own.HoldCompletionEased = value; }
    }
    public scrHoldRenderer? holdRenderer { get => play.Now.HoldRenderer; set { if (value != holdRenderer) play.Own.HoldRenderer = value; } }

    /// <summary>The polygon that shows the new ring on a tile where planets join.</summary>
    public LineRenderer? multiplanetLine { get => play.Now.GuideLine; set { if (value != multiplanetLine) play.Own.GuideLine = value; } }
    public List<PlanetRenderer> dummyPlanets => play.Own.GuidePlanets ??= [];

    public double entryTimeAfterExtraBeats => entryTime + conductor.crotchetAtStart * extraBeats / speed;
    public bool showStatusText { get => auto && _showStatusText; set => _showStatusText = value; }

    public void ForgetGuidePlanets() => play.Now.GuidePlanets?.Clear();
}
