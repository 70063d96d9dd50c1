namespace Tessaroon;

/// <summary>
/// An eye in the window of the last world. It follows the planets, and slowly falls half shut every eight beats.
/// </summary>
public sealed class WatchfulEye : QuorBase
{
    private const float Reach = 0.3f, FarDistance = 8, BeatsOfNod = 8, BeatsToWake = 2;

    private scrPortal portal = null!;
    private SpriteRenderer pupil = null!, lid = null!;
    private List<Sprite> lids = [];
    private SpriteRenderer[] parts = [];

    public static void LookOutOf(scrPortal portal)
    {
        FrameSheet drawing = Content.LoadDrawing("rooms/nightstand")!;
        SceneObject eye = WorldParts.Holder(portal.sprPortal!.Transform, "Eye", Vector2.Zero);
        SpriteRenderer Part(string name, int order) => WorldParts.Picture(eye.Transform, name, drawing.Find(name), order);
        var watching = new WatchfulEye
        {
            portal = portal, pupil = Part("pupil", 3), lid = Part("lid-0", 4), lids = drawing.Row("lid"),
        };
        watching.parts = [Part("eye", 2), watching.pupil, watching.lid];
        foreach (SpriteRenderer part in watching.parts) part.Transform.LocalScale = new Vector3(1.36f);
        eye.Add(watching);
    }

    public override void Update()
    {
        Vector2 way = (controller.chosenPlanet.Transform.Position - Transform.Position).xy();
        pupil.Transform.LocalPosition = new Vector3(way / MathF.Max(way.Length(), FarDistance) * Reach, 0);
        double beat = Swinging.SongBeat % BeatsOfNod;
        double tiredness = beat is > 0 and < BeatsOfNod - BeatsToWake ? beat / (BeatsOfNod - BeatsToWake) : 0;
        lid.Sprite = lids[(int)(tiredness * tiredness * lids.Count)];
        foreach (SpriteRenderer part in parts) part.SetAlpha(portal.sprPortal!.Color.A);
    }
}
