namespace Tessaroon;

/// <summary>A pig with cap and horn. <see cref="Parade"/> tells him where he marches and when he plays.</summary>
internal sealed class Bandsman
{
    private const float HopHeight = 0.16f, LeanDeg = 6, LeanBackDeg = 4, BellGrowth = 0.2f;
    private static readonly Vector2 capPosition = new(-0.16f, 1.14f), hornPosition = new(0.14f, 0.5f), bellPosition = new(0.48f, 1.12f);

    private readonly SceneObject root;
    private readonly Transform body, cap, bell;
    private readonly SpriteRenderer pigRenderer;
    private readonly List<Sprite> stepFrames;

    /// <param name="order">Sorting order of his shadow; the rest of him uses the next three.</param>
    public Bandsman(Transform parent, int order, string layer)
    {
        FrameSheet band = Content.LoadDrawing("figures/band")!;
        stepFrames = Content.LoadDrawing("figures/pig")!.GetFrames("float");
        root = WorldParts.Holder(parent, "Bandsman", Vector2.Zero);
        WorldParts.Picture(root.Transform, "Shadow", band.Find("shadow"), order, layer);
        body = WorldParts.Holder(root.Transform, "Body", Vector2.Zero).Transform;
        pigRenderer = WorldParts.Picture(body, "Pig", stepFrames[0], order + 1, layer);
        cap = AddPart("cap", capPosition, order + 2);
        bell = AddPart("bell", bellPosition, order + 3);
        AddPart("horn", hornPosition, order + 2);

        Transform AddPart(string frame, Vector2 position, int partOrder)
        {
            Transform part = WorldParts.Picture(body, frame, band.Find(frame), partOrder, layer).Transform;
            part.LocalPosition = new Vector3(position, 0);
            return part;
        }
    }

    /// <summary>Places him facing right, where the path leads.</summary>
    public void PlaceAt(Vector2 position, float scale)
    {
        root.Transform.LocalPosition = new Vector3(position, 0);
        root.Transform.LocalScale = new Vector3(-scale, scale, 1);
    }

    /// <param name="beat">The song's beat. He takes a step on each.</param>
    /// <param name="bellOpening">How wide the horn's bell is blown open, from 0 to 1.</param>
    public void March(float beat, float bellOpening)
    {
        int step = (int)MathF.Floor(beat) & 1;
        pigRenderer.Sprite = stepFrames[step];
        float lift = Motion.Pulse(beat);
        body.LocalPosition = new Vector3(0, HopHeight * lift, 0);
        body.LocalEulerDeg = new Vector3(0, 0, (step == 0 ? LeanDeg : -LeanDeg) * lift + LeanBackDeg * bellOpening);
        float bellScale = 1 + BellGrowth * bellOpening;
        bell.LocalScale = new Vector3(bellScale, bellScale, 1);
    }

    /// <summary>Places the cap, which flies up from his head and comes down onto it again.</summary>
    public void MoveCap(float height, float turnDeg)
    {
        cap.LocalPosition = new Vector3(capPosition.X, capPosition.Y + height, 0);
        cap.LocalEulerDeg = new Vector3(0, 0, turnDeg);
    }
}
