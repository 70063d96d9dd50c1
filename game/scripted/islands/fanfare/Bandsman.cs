namespace Tessaroon;

/// <summary>A pig with cap and horn. <see cref="Parade"/> tells him where he marches and when he plays.</summary>
internal sealed class Bandsman
{
    private const float HopHeight = 0.16f, LeanDeg = 6, BackDeg = 4, OpensBy = 0.2f;
    private static readonly Vector2 capPlace = new(-0.16f, 1.14f), hornPlace = new(0.14f, 0.5f), bellPlace = new(0.48f, 1.12f);

    private readonly SceneObject man;
    private readonly Transform body, cap, bell;
    private readonly SpriteRenderer pig;
    private readonly List<Sprite> steps;

    /// <param name="order">Sorting order of his shadow; the rest of him uses the next three.</param>
    public Bandsman(Transform parent, int order, string layer)
    {
        FrameSheet band = Content.LoadDrawing("figures/band")!;
        steps = Content.LoadDrawing("figures/pig")!.Row("float");
        man = WorldParts.Holder(parent, "Bandsman", Vector2.Zero);
        WorldParts.Picture(man.Transform, "Shadow", band.Find("shadow"), order, layer);
        body = WorldParts.Holder(man.Transform, "Body", Vector2.Zero).Transform;
        pig = WorldParts.Picture(body, "Pig", steps[0], order + 1, layer);
        cap = Wear("cap", capPlace, order + 2);
        bell = Wear("bell", bellPlace, order + 3);
        Wear("horn", hornPlace, order + 2);

        Transform Wear(string frame, Vector2 place, int at)
        {
            Transform thing = WorldParts.Picture(body, frame, band.Find(frame), at, layer).Transform;
            thing.LocalPosition = new Vector3(place, 0);
            return thing;
        }
    }

    /// <summary>Places him facing right, where the path leads.</summary>
    public void Stand(Vector2 place, float size)
    {
        man.Transform.LocalPosition = new Vector3(place, 0);
        man.Transform.LocalScale = new Vector3(-size, size, 1);
    }

    /// <param name="beat">The song's beat. He takes a step on each.</param>
    /// <param name="blown">How wide the horn's bell is blown open, from 0 to 1.</param>
    public void March(float beat, float blown)
    {
        int step = (int)MathF.Floor(beat) & 1;
        pig.Sprite = Content.Newest(steps[step]);
        float lifted = Motion.Settling(beat);
        body.LocalPosition = new Vector3(0, HopHeight * lifted, 0);
        body.LocalEulerDeg = new Vector3(0, 0, (step == 0 ? LeanDeg : -LeanDeg) * lifted + BackDeg * blown);
        float open = 1 + OpensBy * blown;
        bell.LocalScale = new Vector3(open, open, 1);
    }

    /// <summary>Places the cap, which flies up from his head and comes down onto it again.</summary>
    public void Throw(float height, float turnDeg)
    {
        cap.LocalPosition = new Vector3(capPlace.X, capPlace.Y + height, 0);
        cap.LocalEulerDeg = new Vector3(0, 0, turnDeg);
    }
}
