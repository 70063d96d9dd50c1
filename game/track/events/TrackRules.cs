namespace Tessaroon;

/// <summary>How tiles are played, appear and go, from an event onward.</summary>
internal struct TrackRules(LevelData level)
{
    public TrackAnimationType Appearing = level.trackAnimation;
    public TrackAnimationType2 Disappearing = level.trackDisappearAnimation;
    public float BeatsAhead = level.trackBeatsAhead;
    public float BeatsBehind = level.trackBeatsBehind;
    public bool Appears = true;
    /// <summary>The tile speeds at the last two changes of the animations: their beats are those of that speed.</summary>
    public float LatestSpeed = 1, SpeedBefore = 1;

    public Ease Ease = level.planetEase;
    public int EaseParts = level.planetEaseParts;
    public EasePartBehavior EasePartBehavior = level.planetEasePartBehavior;
    public int Planets = 2;
    public bool IsAuto, ShowsStatus, IsSafe, HidesJudgment, HidesIcon;
    public double MarginScale = 1;
    public float LengthMult = 1, WidthMult = 1;
}
