namespace Tessaroon;

/// <summary>The rose turns by one petal a bar, each ring of petals against the next; the bushes pass by.</summary>
public sealed class Rose : StoryPiece
{
    private const float BarBeats = 3, PassingShare = 0.3f, FieldWidth = 24;
    private static readonly int[] petalsOfRing = [9, 8, 7];
    private static readonly Vector2 skySize = new(26, 24);

    [Part] private SceneObject sky = null!;
    [Part] private List<Transform> petals = null!, bush = null!;

    private PassingRow bushes = null!;

    public override void SetUp()
    {
        WorldParts.Fill(sky, skySize);
        bushes = new PassingRow(bush, FieldWidth, PassingShare);
    }

    public override void Update()
    {
        float bars = lowVfx ? 0 : Motion.Steps(songBeat / BarBeats);
        for (int i = 0; i < petals.Count; i++)
            petals[i].LocalEulerDeg = new Vector3(0, 0, (i % 2 == 0 ? 360 : -360) * bars / petalsOfRing[i]);
        bushes.Pass(controller.camy.Transform.Position.X);
    }
}
