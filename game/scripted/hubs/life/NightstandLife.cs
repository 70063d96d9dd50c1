namespace Tessaroon;

/// <summary>
/// The nightstand: a beetle walks round a stopped clock like a second hand, a pen nearly writes, and the drawer comes out a
/// little while the planets are beside it.
/// </summary>
public sealed class NightstandLife : RoomLife
{
    private const int StepsOfRound = 60, StepsOfQuarter = 15;
    private const float StepDeg = 360f / StepsOfRound, BeatsOfStep = 0.3f;
    private const float DipDeg = 4, BeatsBetweenDips = 16, DrawerWay = 0.3f, DrawerSeconds = 0.4f;
    private static readonly (int X, int Y) besideDrawer = (-2, -2);

    [Part] private SpriteRenderer beetle = null!, steam = null!;
    [Part] private SceneObject clock = null!, pen = null!, drawer = null!;
    private readonly List<Sprite> walking = Content.LoadDrawing("figures/hub-beetle")!.Row("walk");
    private readonly Sprite? open = Content.FindSprite("figures/hub-beetle/open");
    private readonly List<Sprite> vapour = Content.LoadDrawing("rooms/nightstand")!.Row("steam");
    private float radius, startDeg, penDeg, drawerY;
    private bool isDrawerOut;

    /// <summary>Starts the movement in the room.</summary>
    public static void Begin(ScenePlan room)
    {
        var life = new NightstandLife();
        room.Give(life);
        room.Object.Add(life);
    }

    public override void OnCreate()
    {
        Vector2 fromMiddle = (beetle.Transform.LocalPosition - clock.Transform.LocalPosition).xy();
        (radius, startDeg) = (fromMiddle.Length(), MathF.Atan2(fromMiddle.Y, fromMiddle.X) * Rotations.RadToDeg);
        (penDeg, drawerY) = (pen.Transform.LocalEulerDeg.Z, drawer.Transform.LocalPosition.Y);
    }

    protected override void Live()
    {
        Walk();
        steam.Sprite = vapour[Turn(2, vapour.Count)];
        // Every 16 beats the pen dips, as if somebody wanted to write and thought better of it.
        float dip = (float)(Beat % BeatsBetweenDips - (BeatsBetweenDips - 1));
        pen.Transform.LocalEulerDeg = new Vector3(0, 0, penDeg - (dip > 0 ? DipDeg * MathF.Sin(MathF.PI * dip) : 0));
    }

    /// <summary>The drawer comes out a little while the planets are on the tile beside its entrance.</summary>
    protected override void Notice()
    {
        if (lamps == besideDrawer == isDrawerOut) return;
        isDrawerOut = !isDrawerOut;
        drawer.Transform.MoveLocalYTo(drawerY - (isDrawerOut ? DrawerWay : 0), DrawerSeconds, Ease.OutCubic);
    }

    /// <summary>The beetle takes one step on each beat, and sixty for a round.</summary>
    private void Walk()
    {
        int steps = (int)Beat;
        float share = Numbers.Clamp01((float)(Beat - steps) / BeatsOfStep);
        float angleDeg = startDeg - StepDeg * (steps - 1 + share), angle = angleDeg * Rotations.DegToRad;
        beetle.Transform.LocalPosition =
            clock.Transform.LocalPosition + radius * new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
        beetle.Transform.LocalEulerDeg = new Vector3(0, 0, angleDeg - 90);
        beetle.Sprite = !IsCalm && steps % StepsOfQuarter == 0 ? open : walking[steps % walking.Count];
    }
}
