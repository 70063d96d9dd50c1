namespace Tessaroon;

/// <summary>
/// A clock that shows how long the night feels and how long it was: the cream hands tick on by about one hour, while the coral
/// ones race through about six. Then it is morning already.
/// </summary>
public sealed class Clock : StoryPiece
{
    private const float RaceDeg = -2250, TickDeg = -30;
    private static readonly Color dawnColor = Color.Hex("7c2f50");

    [Part] private SceneObject clockContainer = null!, morning = null!;
    [Part] private Transform hand0 = null!, hand1 = null!, hand2 = null!, hand3 = null!;
    [Part] private SpriteRenderer clockFace = null!;
    [Part] private List<SpriteRenderer> cloud = null!;

    private SpriteRenderer sky = null!;

    public override void SetUp()
    {
        sky = WorldParts.Fill(morning, new Vector2(26, 17), "Scenery/Dusk");
        (string Name, string Color)[] colors = [("_Top", "1c6f8c"), ("_High", "6a5a94"), ("_Low", "bf4a5e"), ("_Bottom", "d05c54")];
        foreach ((string name, string color) in colors) sky.Material.SetColor(name, Color.Hex(color));
    }

    public override void RegisterActions()
    {
        mb(182.5f, ClockSpawn, 200);
        mbq(185, ClockBegin, MorningShowAtOnce, 225);
        for (int i = 0; i <= 12; i++) mb(185 + i * 0.5833333f, ClockTick, -1);
        mb(192, ClockEnd, 200);
        mb(193, EndingFades, -1);
    }

    public void ClockSpawn()
    {
        ((NoteFieldLevel)level).night.HideNightScenery();
        clockContainer.Transform.ScaleTo(1.35f, beats(1.5f), Ease.InOutCubic);
        hand0.LocalEulerDeg = hand2.LocalEulerDeg = new Vector3(0, 0, -165);
        hand1.LocalEulerDeg = hand3.LocalEulerDeg = new Vector3(0, 0, -13.75f);
    }

    public void ClockBegin()
    {
        ((NoteFieldLevel)level).night.TurnStars(beats(7));
        ShowDawn(beats(7), beats(16));
        hand2.TurnBy(RaceDeg, beats(7), Ease.InOutCubic);
        hand3.TurnBy(RaceDeg / 12, beats(7), Ease.InOutCubic);
    }

    public void MorningShowAtOnce() => ShowDawn(0, 0);

    public void ClockTick()
    {
        hand0.TurnBy(TickDeg, beats(7 / 24f), Ease.OutBack);
        hand1.TurnBy(TickDeg / 12, beats(7 / 24f), Ease.OutBack);
    }

    /// <summary>The clock rises to where the sun was, and its face takes on the colour of the dawn.</summary>
    public void ClockEnd()
    {
        if (HasRunFailed) return;
        Transform clock = clockContainer.Transform;
        clock.MoveLocalYTo(clock.LocalPosition.Y + 2.25f, beats(1), Ease.OutSine);
        clockFace.ColorTo(dawnColor, beats(6));
    }

    /// <summary>Clock and clouds disappear before the end, so that the sea comes back alone.</summary>
    public void EndingFades()
    {
        foreach (SpriteRenderer one in cloud)
        {
            Tweens.Kill(one);
            one.FadeTo(0, beats(16)).WithDelay(beats(12));
        }
        clockContainer.Transform.ScaleTo(0, beats(4), Ease.InBack).WithDelay(beats(24));
    }

    public void Hide()
    {
        morning.SetActive(false);
        clockContainer.SetActive(false);
        foreach (SpriteRenderer one in cloud) one.Object.SetActive(false);
    }

    private void ShowDawn(float skySeconds, float cloudSeconds)
    {
        morning.SetActive(true);
        sky.Color = level.whiteClear;
        sky.FadeTo(1, skySeconds).WithEase(Ease.InQuad).OnPausableRealTime();
        if (lowQual) return;
        foreach (SpriteRenderer one in cloud)
        {
            one.Object.SetActive(true);
            one.SetAlpha(0);
            one.FadeTo(0.6f, cloudSeconds);
        }
    }
}
