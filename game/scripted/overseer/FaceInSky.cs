namespace Tessaroon;

/// <summary>
/// The Overseer's face in the sky over the lessons. He only pretends to sleep: at the end of the second lesson his eye opens a
/// little, and in the third he looks on from farther away.
/// </summary>
public sealed class FaceInSky(int lesson) : StoryPiece
{
    private const float Opacity = 0.8f, Reach = 1, ComesInSeconds = 0.5f;
    private static readonly Vector3 ahead = new(0.02f, -0.12f, 0), aside = new(-0.1f, -0.14f, 0), asideAndWide = new(-0.1f, -0.06f, 0);

    [Part("face")] private List<SpriteRenderer> layers = null!;
    [Part] private SpriteRenderer faceLid = null!;
    [Part] private Transform faceIris = null!, facePeeping = null!;
    /// <summary>One of the worlds in the sky. It is hidden, because it would show behind the Overseer's horn.</summary>
    [Part] private SceneObject world1 = null!;
    private LayersAsOne picture = null!;

    public override void SetUp()
    {
        Transform face = faceLid.Transform.Parent!;
        if (lesson == 3)
        {
            (face.LocalPosition, face.LocalScale) = (facePeeping.LocalPosition, facePeeping.LocalScale);
            Look("heavy", aside);
        }
        face.Object.SetActive(true);
        world1.SetActive(false);
        picture = LayersAsOne.AddTo(face.Object, layers, Reach);
        picture.Opacity = Opacity;
    }

    public override void WriteBeats()
    {
        float end = (float)level.BeatOf(lm.listFloors[^1]);
        if (lesson == 2) mb(end, () => Look("heavy", ahead), 9999);
        if (lesson == 3) mb(end, () => Look("awake", asideAndWide), 9999);
    }

    /// <summary>
    /// Hides the face while the Overseer himself talks behind the path. It stays before the second lesson, where somebody else
    /// talks.
    /// </summary>
    public override void Update()
    {
        if (controller.isCutscene && lesson != 2) picture.Opacity = 0;
        else if (picture.Opacity < Opacity)
            picture.Opacity = MathF.Min(picture.Opacity + Opacity / ComesInSeconds * Time.Delta, Opacity);
    }

    private void Look(string lid, Vector3 gaze)
    {
        faceLid.Sprite = Content.LoadDrawing("figures/overseer-layers")!.Find($"dark-lid-{lid}");
        faceIris.LocalPosition = gaze;
    }
}
