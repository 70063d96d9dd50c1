namespace Tessaroon;

/// <summary>Over the lessons the Overseer's face hangs in the sky. He only pretends to sleep: in the last one a lid is not quite shut.</summary>
public sealed class FaceInSky(bool isPeeping) : StoryPiece
{
    private const float Opacity = 0.8f, Reach = 1;

    [Part("face")] private List<SpriteRenderer> layers = null!;
    [Part] private SpriteRenderer faceLid = null!;

    public override void SetUp()
    {
        SceneObject face = faceLid.Transform.Parent!.Object;
        face.SetActive(true);
        LayersAsOne.AddTo(face, layers, Reach).Opacity = Opacity;
        if (isPeeping) SetLid("heavy");
    }

    public override void WriteBeats()
    {
        if (isPeeping) mb((float)level.BeatOf(lm.listFloors[^1]), () => SetLid("awake"), 9999);
    }

    private void SetLid(string lid) => faceLid.Sprite = Content.LoadDrawing("figures/overseer-layers")!.Find($"dark-lid-{lid}");
}
