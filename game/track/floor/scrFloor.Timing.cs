namespace Tessaroon;

/// <summary>When the planets are here and how they turn: filled by the level maker and the level's core events.</summary>
public sealed partial class scrFloor
{
    /// <summary>The orbit runs at the song's tempo times this.</summary>
    public float speed = 1;
    /// <summary>Song time of the landing, in seconds; the second one in seconds of real time at the song's pitch.</summary>
    public double entryTime;
    public double entryTimePitchAdj;
    public double entryBeat;
    /// <summary>Beats of waiting before the next tile.</summary>
    public float extraBeats;
    public int countdownTicks;
    /// <summary>How a pause ends on the beat: -1 leaves the angle as it is.</summary>
    public float angleCorrectionType = -1;

    public int numPlanets = 2;
    public float radiusScale = 1;
    public Ease planetEase = Ease.Linear;
    public int planetEaseParts = 1;
    public EasePartBehavior planetEasePartBehavior;

    public int tapsNeeded = 1;
    public int tapsSoFar;
    /// <summary>Widens the least angles of the hit window.</summary>
    public double marginScale = 1;
    /// <summary>Played without a press.</summary>
    public bool auto;
    public bool _showStatusText;
    /// <summary>A miss here does not end the run.</summary>
    public bool isSafe;
    public bool hideJudgment;
    public HitMargin grade;

    /// <summary>Extra full turns while the key is held; -1 is no hold.</summary>
    public int holdLength = -1;
    public float holdDistance;
    public float holdOpacity = 1;
    public bool showHoldTiming;
    public float holdCompletion;
    public float holdCompletionEased;
    public scrHoldRenderer? holdRenderer;

    /// <summary>The guide on a tile where the number of planets changes.</summary>
    public LineRenderer? multiplanetLine;
    public List<PlanetRenderer> dummyPlanets => guidePlanets ??= [];

    private List<PlanetRenderer>? guidePlanets;

    public double entryTimeAfterExtraBeats => entryTime + conductor.crotchetAtStart * extraBeats / speed;
    public bool showStatusText { get => auto && _showStatusText; set => _showStatusText = value; }

    public void ForgetGuidePlanets() => guidePlanets?.Clear();
}
