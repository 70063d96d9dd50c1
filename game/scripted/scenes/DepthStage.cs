namespace Tessaroon;

/// <summary>An avenue behind the path: with perspective, without it, and while moving along it.</summary>
public sealed class DepthStage : PemmelBGScript
{
    public const string SceneName = "DepthTest";
    private const float TreeDistance = 5, BeatsPerTree = 4;

    [Part] private Transform avenue = null!;
    [Part] private SpriteRenderer floor = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        ScenePlan plan = ScenePlan.Load("depth");
        plan.AssignParts(this);
        camy.Attach(plan.Transform);
        floor.Sprite = WhiteSquare.Sprite;
        floor.Fill = SpriteFill.Stretched;
        floor.Size = new Vector2(200, 80);
        floor.Transform.LocalEulerDeg = new Vector3(90, 0, 0);

        bpms = [(0, conductor.bpm)];
        mb(-200, BGPersp, 9999);
        mb(8, BGOrtho, 12);
        mb(12, BGPersp, 9999);
        mu(12, Walk, 9999);
        SortTables();
    }

    /// <summary>Moves the avenue by the distance between two trees, again and again, so that it never ends.</summary>
    private void Walk() => avenue.LocalPosition = new Vector3(0, 0, -TreeDistance * (float)(songBeat / BeatsPerTree % 1));
}
