namespace Tessaroon;

/// <summary>
/// Who gives chase runs along the floor and hops on every beat. At first there is only a pair of eyes, which comes closer by the bar.
/// </summary>
public sealed class Crowd : StoryPiece
{
    /// <summary>In heights of half a view, so that it looks the same from near and far.</summary>
    private const float Behind = 0.5f, HopHeight = 0.07f, Feet = -0.02f, StepBack = 0.25f, CakeRoom = 0.85f;
    private const double EyesOpen = 20, EyesLeave = 46, End = 152, BarBeats = 4, Wink = 2;

    [Part] private SpriteRenderer eyes = null!;

    private List<MonsterChase> rows = [];
    private Vector3 eyesPlace;

    public override void SetUp()
    {
        rows = World.FindAll<MonsterChase>(includeInactive: true);
        eyesPlace = eyes.Transform.LocalPosition;
        Update();
    }

    public override void Update()
    {
        // At the end they step back to make room for what is written there.
        float height = Feet + HopHeight * Hop(songBeat) + StepBack * (float)Math.Clamp((songBeat - End) / 2, 0, 1);
        foreach (MonsterChase row in rows) Run(row, height);
        ShowEyes(songBeat);
    }

    /// <summary>The floor keeps to the screen, wherever the road leads.</summary>
    private void Run(MonsterChase row, float height)
    {
        float half = controller.camy.camobj.Size, edge = controller.camy.Transform.Position.X + controller.camy.camobj.HalfView.X;
        Vector3 goal = row.Transform.Position;
        // In the picture at the end the planets stand at its edge.
        goal.X = MathF.Min(goal.X - Behind * half, edge - CakeRoom * half);
        goal.Y = controller.camy.Transform.Position.Y + (height - 1) * half;
        row.positionOffset = row.Transform.ToLocal(goal).xy();
    }

    private void ShowEyes(double beat)
    {
        double open = Math.Clamp(beat - EyesOpen, 0, 1) * Math.Clamp(EyesLeave - beat, 0, 1), inBar = (beat % BarBeats + BarBeats) % BarBeats;
        bool winks = inBar is > Wink and < Wink + 0.3;
        float bars = (float)((beat - EyesOpen) / BarBeats), steps = MathF.Floor(bars) + Math.Clamp(4 * (bars - MathF.Floor(bars)), 0, 1);
        eyes.Color = Color.White.WithAlpha((float)open);
        eyes.Transform.LocalPosition = eyesPlace + new Vector3(0.5f * steps, 0.3f * Hop(beat), 0);
        eyes.Transform.LocalScale = new Vector3(eyes.Transform.LocalScale.X, eyes.Transform.LocalScale.X * (winks ? 0.1f : 1), 1);
    }

    /// <summary>Up and down again within the first half of a beat.</summary>
    private static float Hop(double beat)
    {
        float share = (float)(beat - Math.Floor(beat)) * 2;
        return share < 1 ? 4 * share * (1 - share) : 0;
    }
}
