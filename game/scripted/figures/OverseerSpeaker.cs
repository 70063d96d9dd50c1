namespace Tessaroon;

/// <summary>
/// The Overseer as a speaker in cutscenes. Their lines choose his pose like the frames of other figures, and he is faded and
/// dimmed as one picture.
/// </summary>
public sealed class OverseerSpeaker : Component
{
    private const float TurnSeconds = 0.3f;
    private static readonly OverseerPose[] poses = [OverseerPose.AtBook, OverseerPose.Pleased, OverseerPose.Warning];

    private Vorivi_Sprite speaker = null!;
    private OverseerIdle figure = null!;
    private RenderTexture print = null!;
    private int shown = -1;

    /// <summary>Shows the Overseer with his neck at the object's position. He holds the object's children before him.</summary>
    public static Vorivi_Sprite AddTo(SceneObject thing)
    {
        foreach (Transform held in thing.Transform.Children) held.Object.Layer = Layers.Photo;
        OverseerIdle figure = OverseerIdle.Make(thing);
        // The picture of the Overseer covers most of the screen's height, so its texture needs about as many pixels.
        int pixels = Math.Min(Window.Height, LayersAsOne.MostPixels);
        var print = new RenderTexture(pixels, pixels, "Overseer");
        var photo = new Sprite(print, pixels / (2 * OverseerIdle.Reach));
        Vorivi_Sprite speaker = Vorivi_Sprite.AddTo(thing, Enumerable.Repeat(photo, poses.Length));
        thing.Add(new OverseerSpeaker { speaker = speaker, figure = figure, print = print });
        return speaker;
    }

    public override void Start() => figure.Picture.SitFor(print);

    public override void Update()
    {
        figure.Picture.WatchModel(speaker.render.Enabled);
        if (speaker.curFrame == shown) return;
        figure.Take(poses[speaker.curFrame], shown < 0 ? 0 : TurnSeconds, Ease.OutBack);
        shown = speaker.curFrame;
    }
}
