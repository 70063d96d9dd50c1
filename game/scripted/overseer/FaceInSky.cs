namespace Tessaroon;

/// <summary>
/// The Overseer's face in the sky over the lessons. He only pretends to sleep: at the end of the second lesson his eye opens a
/// little, and in the third he looks on from farther away.
/// </summary>
public sealed class FaceInSky(int lesson) : StoryPiece
{
    private const float Opacity = 0.8f, Radius = 1, FadeInSeconds = 0.5f;
    private static readonly Vector3 irisAhead = new(0.02f, -0.12f, 0), irisAside = new(-0.1f, -0.14f, 0), irisAsideWide = new(-0.1f, -0.06f, 0);

    [Part("face")] private List<SpriteRenderer> layers = null!;
    [Part] private SpriteRenderer faceLid = null!;
    [Part] private Transform faceIris = null!, facePeeping = null!;
    /// <summary>One of the worlds in the sky. It is hidden, because it would show behind the Overseer's horn.</summary>
    [Part] private SceneObject world1 = null!;
    private FlattenedLayers flattenedFace = null!;

    public override void SetUp()
    {
        Transform face = faceLid.Transform.Parent!;
        if (lesson == 3)
        {
            (face.LocalPosition, face.LocalScale) = (facePeeping.LocalPosition, facePeeping.LocalScale);
            SetEye("heavy", irisAside);
        }
        face.Object.SetActive(true);
        world1.SetActive(false);
        flattenedFace = FlattenedLayers.AddTo(face.Object, layers, Radius);
        flattenedFace.Opacity = Opacity;
    }

    public override void RegisterActions()
    {
        float end = (float)level.BeatOf(lm.listFloors[^1]);
        if (lesson == 2) mb(end, () => SetEye("heavy", irisAhead), 9999);
        if (lesson == 3) mb(end, () => SetEye("awake", irisAsideWide), 9999);
    }

    /// <summary>
    /// Hides the face while the Overseer himself talks behind the path. It stays before the second lesson, where somebody else
    /// talks.
    /// </summary>
    public override void Update()
    {
        if (controller.isCutscene && lesson != 2) flattenedFace.Opacity = 0;
        else if (flattenedFace.Opacity < Opacity)
            flattenedFace.Opacity = MathF.Min(flattenedFace.Opacity + Opacity / FadeInSeconds * Time.Delta, Opacity);
    }

    private void SetEye(string lid, Vector3 irisPosition)
    {
        faceLid.Sprite = Content.LoadDrawing("figures/overseer-layers")!.Find($"dark-lid-{lid}");
        faceIris.LocalPosition = irisPosition;
    }
}
