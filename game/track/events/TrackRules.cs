namespace Tessaroon;

/// <summary>How tiles are played, appear and disappear. Each value applies until an event changes it.</summary>
internal struct TrackRules(LevelData level)
{
    public TrackAnimationType Appearing = level.trackAnimation;
    public TrackAnimationType2 Disappearing = level.trackDisappearAnimation;
    public float BeatsAhead = level.trackBeatsAhead;
    public float BeatsBehind = level.trackBeatsBehind;
    public bool Appears = true;
    /// <summary>
    /// Speeds of the tiles with the last two AnimateTrack events. The animations' beats are measured at the latest speed if the
    /// last event sets the appear animation, otherwise at the one before.
    /// </summary>
    public float LatestSpeed = 1, SpeedBefore = 1;

    public Ease Ease = level.planetEase;
    public int EaseParts = level.planetEaseParts;
    public EasePartBehavior EasePartBehavior = level.planetEasePartBehavior;
    public int Planets = 2;
    public bool IsAuto, ShowsStatus, IsSafe, HidesJudgment, HidesIcon;
    public double MarginScale = 1;
    public float LengthMult = 1, WidthMult = 1;
}
