namespace Tessaroon;

/// <summary>
/// The morning: a breakfast tray rocks gently and, until the story has ended, two birds take turns singing on the off-beats.
/// </summary>
public sealed class MorningLife : RoomLife
{
    private const float NoteWay = 0.6f, HopHeight = 0.1f, HopSeconds = 0.3f, HopReach = 2, TiltDeg = 1, BeatsOfBar = 4;

    [Part] private SpriteRenderer bird = null!, bird3 = null!, note = null!, note3 = null!, steam = null!;
    [Part] private SceneObject tray = null!;
    private readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-bird")!;
    private readonly List<Sprite> vapour = Content.LoadDrawing("rooms/morning")!.Row("steam");
    private (SpriteRenderer Bird, SpriteRenderer Note, Vector3 Seat, Vector3 NotePlace)[] singers = [];
    private Sprite? sitting, singing;
    private float trayDeg;
    private bool isSomebodyAsleep;

    /// <summary>Starts the movement in the room.</summary>
    /// <param name="room">The plan "hub-morning".</param>
    /// <param name="isSomebodyAsleep">True after the end of the story: the birds are asleep as well, and the tea is cold.</param>
    public static void Begin(ScenePlan room, bool isSomebodyAsleep)
    {
        var life = new MorningLife { isSomebodyAsleep = isSomebodyAsleep };
        room.Give(life);
        room.Object.Add(life);
    }

    public override void OnCreate()
    {
        (sitting, singing) = (drawing.Find(isSomebodyAsleep ? "asleep" : "sit"), drawing.Find("sing"));
        singers = [.. new[] { (bird, note), (bird3, note3) }.Select(static pair =>
            (pair.Item1, pair.Item2, pair.Item1.Transform.LocalPosition, pair.Item2.Transform.LocalPosition))];
        steam.Object.SetActive(!isSomebodyAsleep);
        trayDeg = tray.Transform.LocalEulerDeg.Z;
    }

    protected override void Notice()
    {
        if (IsCalm) return;
        foreach ((SpriteRenderer who, _, Vector3 seat, _) in singers)
        {
            if (MathF.Abs(who.Transform.Position.X - lamps.X) > HopReach) continue;
            who.Transform.LocalPosition = seat + new Vector3(0, HopHeight, 0);
            who.Transform.MoveLocalYTo(seat.Y, HopSeconds, Ease.InQuad);
        }
    }

    protected override void Live()
    {
        steam.Sprite = vapour[Turn(2, vapour.Count)];
        tray.Transform.LocalEulerDeg = new Vector3(0, 0, trayDeg + TiltDeg * Wave(2 * BeatsOfBar));
        // Each bird's turn lasts from one off-beat to the next.
        double song = Beat - 0.5;
        for (int i = 0; i < singers.Length; i++)
        {
            double since = (song - i) % singers.Length;
            bool hasTurn = !isSomebodyAsleep && !IsCalm && since is >= 0 and < 1;
            (SpriteRenderer who, SpriteRenderer tone, _, Vector3 place) = singers[i];
            who.Sprite = hasTurn && since < 0.5 ? singing : sitting;
            tone.Enabled = hasTurn;
            tone.Transform.LocalPosition = place + new Vector3(0, NoteWay * (float)since, 0);
            tone.SetAlpha(1 - (float)since);
        }
    }
}
