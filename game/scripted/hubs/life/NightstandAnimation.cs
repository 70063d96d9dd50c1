namespace Tessaroon;

/// <summary>
/// The nightstand: a beetle walks round a stopped clock like a second hand, a pen nearly writes, and the drawer comes out a
/// little while the planets are beside it.
/// </summary>
public sealed class NightstandAnimation : RoomAnimation
{
    private const int StepsPerRound = 60, StepsPerQuarter = 15;
    private const float StepDeg = 360f / StepsPerRound, StepBeats = 0.3f;
    private const float PenDipDeg = 4, BeatsBetweenPenDips = 16, DrawerDistance = 0.3f, DrawerSeconds = 0.4f;
    private static readonly (int X, int Y) besideDrawer = (-2, -2);

    [Part] private SpriteRenderer beetle = null!, steam = null!;
    [Part] private SceneObject clock = null!, pen = null!, drawer = null!;
    private readonly List<Sprite> walkFrames = Content.LoadDrawing("figures/hub-beetle")!.GetFrames("walk");
    private readonly Sprite? openWings = Content.FindSprite("figures/hub-beetle/open");
    private readonly List<Sprite> steamFrames = Content.LoadDrawing("rooms/nightstand")!.GetFrames("steam");
    private float radius, startDeg, penDeg, drawerY;
    private bool isDrawerOut;

    /// <summary>Starts the movement in the room.</summary>
    public static void AddTo(ScenePlan room)
    {
        var animation = new NightstandAnimation();
        room.AssignParts(animation);
        room.Object.Add(animation);
    }

    public override void OnCreate()
    {
        Vector2 fromMiddle = (beetle.Transform.LocalPosition - clock.Transform.LocalPosition).xy();
        (radius, startDeg) = (fromMiddle.Length(), MathF.Atan2(fromMiddle.Y, fromMiddle.X) * Rotations.RadToDeg);
        (penDeg, drawerY) = (pen.Transform.LocalEulerDeg.Z, drawer.Transform.LocalPosition.Y);
    }

    protected override void Animate()
    {
        MoveBeetle();
        steam.Sprite = steamFrames[CycleIndex(2, steamFrames.Count)];
        // Every 16 beats the pen dips, as if somebody wanted to write and thought better of it.
        float dip = (float)(Beat % BeatsBetweenPenDips - (BeatsBetweenPenDips - 1));
        pen.Transform.LocalEulerDeg = new Vector3(0, 0, penDeg - (dip > 0 ? PenDipDeg * MathF.Sin(MathF.PI * dip) : 0));
    }

    /// <summary>The drawer comes out a little while the planets are on the tile beside its entrance.</summary>
    protected override void OnPlanetsLanded()
    {
        if (planetTile == besideDrawer == isDrawerOut) return;
        isDrawerOut = !isDrawerOut;
        drawer.Transform.MoveLocalYTo(drawerY - (isDrawerOut ? DrawerDistance : 0), DrawerSeconds, Ease.OutCubic);
    }

    /// <summary>The beetle takes one step on each beat, and sixty for a round.</summary>
    private void MoveBeetle()
    {
        int steps = (int)Beat;
        float fraction = Numbers.Clamp01((float)(Beat - steps) / StepBeats);
        float angleDeg = startDeg - StepDeg * (steps - 1 + fraction), angle = angleDeg * Rotations.DegToRad;
        beetle.Transform.LocalPosition =
            clock.Transform.LocalPosition + radius * new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
        beetle.Transform.LocalEulerDeg = new Vector3(0, 0, angleDeg - 90);
        beetle.Sprite = !IsMotionReduced && steps % StepsPerQuarter == 0 ? openWings : walkFrames[steps % walkFrames.Count];
    }
}
