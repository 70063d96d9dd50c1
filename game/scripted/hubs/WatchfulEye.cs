/*
 * Builds an eye from three stacked pictures under a portal's window picture, then sets pupil, lid
 * and opacity anew on each update from the planets' position, the song's beat and the window's
 * alpha, so no state carries over.
 */
namespace Tessaroon;

/// <summary>
/// An eye in the window of the last world. It follows the planets, and slowly falls half shut every eight beats.
/// </summary>
public sealed class WatchfulEye : QuorBase
{
    private const float PupilRange = 0.3f, FarDistance = 8, BeatsPerNod = 8, BeatsToWake = 2;

    private scrPortal portal = null!;
    private SpriteRenderer pupil = null!, lid = null!;
    private List<Sprite> lids = [];
    private SpriteRenderer[] parts = [];

    public static void AddTo(scrPortal portal)
    {
        FrameSheet drawing = Content.LoadDrawing("rooms/nightstand")!;
        SceneObject eye = WorldParts.Holder(portal.sprPortal!.Transform, "Eye", Vector2.Zero);
        SpriteRenderer Part(string name, int order) => WorldParts.Picture(eye.Transform, name, drawing.Find(name), order);
        var script = new WatchfulEye
        {
            portal = portal, pupil = Part("pupil", 3), lid = Part("lid-0", 4), lids = drawing.GetFrames("lid"),
        };
        script.parts = [Part("eye", 2), script.pupil, script.lid];
        foreach (SpriteRenderer part in script.parts) part.Transform.LocalScale = new Vector3(1.36f);
        eye.Add(script);
    }

    public override void Update()
    {
        Vector2 offset = (controller.chosenPlanet.Transform.Position - Transform.Position).xy();
        // The divisor is at least 8, so a planet 4 away shifts the pupil by 0.15, and from 8 on it
        // stays at 0.3; zero distance is harmless.
        pupil.Transform.LocalPosition = new Vector3(offset / MathF.Max(offset.Length(), FarDistance) * PupilRange, 0);
        double beat = Swinging.SongBeat % BeatsPerNod;
        // Stays below 1, which keeps the lid's index in range. The last two beats, and negative
        // ones, give 0: the first frame.
        double tiredness = beat is > 0 and < BeatsPerNod - BeatsToWake ? beat / (BeatsPerNod - BeatsToWake) : 0;
        // Squaring delays the droop: halfway, at beat 3, only a quarter of the frames have passed.
        lid.Sprite = lids[(int)(tiredness * tiredness * lids.Count)];
        foreach (SpriteRenderer part in parts) part.SetAlpha(portal.sprPortal!.Color.A);
    }
}
