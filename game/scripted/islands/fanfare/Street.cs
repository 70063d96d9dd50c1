namespace Tessaroon;

/// <summary>
/// Houses along the parade, spectators who jump on every second beat, and flags that swing shortly after each beat. With reduced
/// effects, spectators and flags keep still.
/// </summary>
public sealed class Street : StoryPiece
{
    private const int Flags = 19;
    private const float HouseRow = 36, CrowdRow = 35.2f, HouseShare = 0.3f, CrowdShare = 1.2f, RopeHalf = 4.8f;
    /// <summary>How far things on the ground move, as a share of the camera's movement.</summary>
    public const float GroundShare = 0.75f;
    private const float SwingDeg = 20, LateBeats = 0.12f, JumpHeight = 0.16f;

    [Part] private SceneObject ground = null!, bunting = null!;
    [Part] private List<Transform> house = null!, paving = null!, crowd = null!;

    private readonly List<Transform> flags = [];
    private PassingRow houses = null!, stones = null!, people = null!;

    public override void SetUp()
    {
        WorldParts.Fill(ground, new Vector2(26, 5.3f));
        houses = new PassingRow(house, HouseRow, HouseShare);
        stones = new PassingRow(paving, CrowdRow, GroundShare);
        people = new PassingRow(crowd, CrowdRow, CrowdShare);
        FrameSheet drawing = Content.LoadDrawing("figures/band")!;
        List<Sprite> colors = drawing.Row("flag");
        for (int i = -1; i <= 1; i++)
            WorldParts.Picture(bunting.Transform, "Rope", drawing.Find("rope"), 4, "Bg").Transform.LocalPosition = new Vector3(2 * RopeHalf * i, 0, 0);
        for (int i = 0; i < Flags; i++)
        {
            Transform flag = WorldParts.Picture(bunting.Transform, "Flag", colors[i % colors.Count], 5, "Bg").Transform;
            float x = 1.1f * (i - Flags / 2);
            flag.LocalPosition = new Vector3(x, -0.21f * MathF.Abs(MathF.Sin(x / RopeHalf * MathF.PI)), 0);
            flags.Add(flag);
        }
    }

    public override void Update()
    {
        float way = level.camy.Transform.Position.X, beat = (float)songBeat;
        houses.Pass(way);
        stones.Pass(way);
        bool isLively = beat >= 0 && !lowVfx;
        people.Pass(way, isLively ? JumpHeight * Motion.Settling(beat + 1, everyBeats: 2) : 0);
        if (!isLively) return;
        for (int i = 0; i < flags.Count; i++)
            flags[i].LocalEulerDeg = new Vector3(0, 0, SwingDeg * Swung(beat - LateBeats - 0.03f * i));
    }

    /// <summary>How far a flag swings after a beat, from -1 to 1: to one side, to the other, and back.</summary>
    private static float Swung(float beat) => MathF.Sin(4 * MathF.PI * (beat - MathF.Floor(beat))) * Motion.Settling(beat);
}
