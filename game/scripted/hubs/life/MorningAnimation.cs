namespace Tessaroon;

/// <summary>
/// The morning: a breakfast tray rocks gently and, until the story has ended, two birds take turns singing on the off-beats.
/// </summary>
public sealed class MorningAnimation : RoomAnimation
{
    private const float NoteRiseDistance = 0.6f, HopHeight = 0.1f, HopSeconds = 0.3f, HopTriggerRange = 2, TiltDeg = 1, BeatsPerBar = 4;

    [Part] private SpriteRenderer bird = null!, bird3 = null!, note = null!, note3 = null!, steam = null!;
    [Part] private SceneObject tray = null!;
    private readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-bird")!;
    private readonly List<Sprite> steamFrames = Content.LoadDrawing("rooms/morning")!.GetFrames("steam");
    private (SpriteRenderer Bird, SpriteRenderer Note, Vector3 RestPosition, Vector3 NotePosition)[] singers = [];
    private Sprite? sitting, singing;
    private float trayDeg;
    private bool isSomebodyAsleep;

    /// <summary>Starts the movement in the room.</summary>
    /// <param name="room">The plan "hub-morning".</param>
    /// <param name="isSomebodyAsleep">True after the end of the story: the birds are asleep as well, and the tea is cold.</param>
    public static void AddTo(ScenePlan room, bool isSomebodyAsleep)
    {
        var animation = new MorningAnimation { isSomebodyAsleep = isSomebodyAsleep };
        room.AssignParts(animation);
        room.Object.Add(animation);
    }

    public override void OnCreate()
    {
        (sitting, singing) = (drawing.Find(isSomebodyAsleep ? "asleep" : "sit"), drawing.Find("sing"));
        singers = [.. new[] { (bird, note), (bird3, note3) }.Select(static pair =>
            (pair.Item1, pair.Item2, pair.Item1.Transform.LocalPosition, pair.Item2.Transform.LocalPosition))];
        steam.Object.SetActive(!isSomebodyAsleep);
        trayDeg = tray.Transform.LocalEulerDeg.Z;
    }

    protected override void OnPlanetsLanded()
    {
        if (IsMotionReduced) return;
        foreach ((SpriteRenderer birdRenderer, _, Vector3 restPosition, _) in singers)
        {
            if (MathF.Abs(birdRenderer.Transform.Position.X - planetTile.X) > HopTriggerRange) continue;
            birdRenderer.Transform.LocalPosition = restPosition + new Vector3(0, HopHeight, 0);
            birdRenderer.Transform.MoveLocalYTo(restPosition.Y, HopSeconds, Ease.InQuad);
        }
    }

    protected override void Animate()
    {
        steam.Sprite = steamFrames[CycleIndex(2, steamFrames.Count)];
        tray.Transform.LocalEulerDeg = new Vector3(0, 0, trayDeg + TiltDeg * Oscillate(2 * BeatsPerBar));
        // Each bird's turn lasts from one off-beat to the next.
        double song = Beat - 0.5;
        for (int i = 0; i < singers.Length; i++)
        {
            double since = (song - i) % singers.Length;
            bool hasTurn = !isSomebodyAsleep && !IsMotionReduced && since is >= 0 and < 1;
            (SpriteRenderer birdRenderer, SpriteRenderer noteRenderer, _, Vector3 notePosition) = singers[i];
            birdRenderer.Sprite = hasTurn && since < 0.5 ? singing : sitting;
            noteRenderer.Enabled = hasTurn;
            noteRenderer.Transform.LocalPosition = notePosition + new Vector3(0, NoteRiseDistance * (float)since, 0);
            noteRenderer.SetAlpha(1 - (float)since);
        }
    }
}
