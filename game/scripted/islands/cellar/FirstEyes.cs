namespace Tessaroon;

/// <summary>
/// Long before the crowd appears, a pair of eyes watches from the dark, comes a step closer in each bar, and blinks. It
/// disappears before the crowd comes; at low quality, where there is no crowd, it stays.
/// </summary>
public sealed class FirstEyes : StoryPiece
{
    private const double Opens = 20, Leaves = 46, BarBeats = 4, WinksOn = 2, WinkBeats = 0.3;
    private const float Step = 0.5f, Shut = 0.1f;

    [Part] private SpriteRenderer eyes = null!;

    private Vector3 home, size;

    public override void SetUp()
    {
        (home, size) = (eyes.Transform.LocalPosition, eyes.Transform.LocalScale);
        Update();
    }

    public override void Update()
    {
        double watched = Math.Clamp(songBeat, Opens, Leaves) - Opens, inBar = watched % BarBeats;
        float steps = (float)(Math.Floor(watched / BarBeats) + Math.Min(inBar, 1));
        bool winks = inBar is > WinksOn and < WinksOn + WinkBeats;
        eyes.Transform.LocalPosition = home + new Vector3(Step * steps, 0, 0);
        eyes.Transform.LocalScale = size * new Vector3(1, winks ? Shut : 1, 1);
        eyes.Color = Color.White.WithAlpha((float)Math.Clamp(lowQual ? songBeat - Opens : Math.Min(songBeat - Opens, Leaves - songBeat), 0, 1));
    }
}
