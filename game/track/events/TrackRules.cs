namespace Tessaroon;

/// <summary>How tiles are played, appear and disappear. Each value applies until an event changes it.</summary>
internal struct TrackRules(LevelData level)
{
    public TrackAnimationType AppearAnimation = level.trackAnimation;
    public TrackAnimationType2 DisappearAnimation = level.trackDisappearAnimation;
    public float BeatsAhead = level.trackBeatsAhead;
    public float BeatsBehind = level.trackBeatsBehind;
    public bool LastEventSetsAppearAnimation = true;
    /// <summary>
    /// Speeds of the tiles with the last two AnimateTrack events. The animations' beats are measured at the latest speed if the
    /// last event sets the appear animation, otherwise at the one before.
    /// </summary>
    public float LatestAnimateTrackSpeed = 1, PreviousAnimateTrackSpeed = 1;

    public Ease Ease = level.planetEase;
    public int EaseParts = level.planetEaseParts;
    public EasePartBehavior EasePartBehavior = level.planetEasePartBehavior;
    public int Planets = 2;
    public bool IsAuto, ShowsStatus, IsSafe, HidesJudgment, HidesIcon;
    public double MarginScale = 1;
    public float LengthMult = 1, WidthMult = 1;
}
