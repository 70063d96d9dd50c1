namespace Tessaroon;

/// <summary>
/// Long before the crowd appears, a pair of eyes watches from the dark, comes a step closer in each bar, and blinks. It
/// disappears before the crowd comes; at low quality, where there is no crowd, it stays.
/// </summary>
public sealed class FirstEyes : StoryPiece
{
    private const double AppearBeat = 20, DisappearBeat = 46, BeatsPerBar = 4, WinkBeatInBar = 2, WinkBeats = 0.3;
    private const float StepDistance = 0.5f, ShutScaleY = 0.1f;

    [Part] private SpriteRenderer eyes = null!;

    private Vector3 startPosition, startScale;

    public override void SetUp()
    {
        (startPosition, startScale) = (eyes.Transform.LocalPosition, eyes.Transform.LocalScale);
        Update();
    }

    public override void Update()
    {
        double visibleBeats = Math.Clamp(songBeat, AppearBeat, DisappearBeat) - AppearBeat, beatInBar = visibleBeats % BeatsPerBar;
        float steps = (float)(Math.Floor(visibleBeats / BeatsPerBar) + Math.Min(beatInBar, 1));
        bool isWinking = beatInBar is > WinkBeatInBar and < WinkBeatInBar + WinkBeats;
        eyes.Transform.LocalPosition = startPosition + new Vector3(StepDistance * steps, 0, 0);
        eyes.Transform.LocalScale = startScale * new Vector3(1, isWinking ? ShutScaleY : 1, 1);
        eyes.Color = Color.White.WithAlpha((float)Math.Clamp(lowQual ? songBeat - AppearBeat
            : Math.Min(songBeat - AppearBeat, DisappearBeat - songBeat), 0, 1));
    }
}
