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
    private RenderTexture texture = null!;
    private int shownFrame = -1;

    /// <summary>Shows the Overseer with his neck at the object's position. He holds the object's children before him.</summary>
    public static Vorivi_Sprite AddTo(SceneObject target)
    {
        foreach (Transform heldItem in target.Transform.Children) heldItem.Object.Layer = Layers.OffscreenFigure;
        OverseerIdle figure = OverseerIdle.Make(target);
        // The picture of the Overseer covers most of the screen's height, so its texture needs about as many pixels.
        int pixels = Math.Min(Window.Height, FlattenedLayers.MaxTextureSize);
        var texture = new RenderTexture(pixels, pixels, "Overseer");
        var sprite = new Sprite(texture, pixels / (2 * OverseerIdle.Radius));
        Vorivi_Sprite speaker = Vorivi_Sprite.AddTo(target, Enumerable.Repeat(sprite, poses.Length));
        target.Add(new OverseerSpeaker { speaker = speaker, figure = figure, texture = texture });
        return speaker;
    }

    public override void Start() => figure.FlattenedLayers.RenderInto(texture);

    public override void Update()
    {
        figure.FlattenedLayers.SetCameraEnabled(speaker.render.Enabled);
        if (speaker.curFrame == shownFrame) return;
        figure.ChangePose(poses[speaker.curFrame], shownFrame < 0 ? 0 : TurnSeconds, Ease.OutBack);
        shownFrame = speaker.curFrame;
    }
}
