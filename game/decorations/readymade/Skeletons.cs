namespace Tessaroon;

/// <summary>Skeletons and chains that appear in the view, wherever the camera is, when the level's script shows them.</summary>
public sealed class Skeletons : QuorBase
{
    public SceneObject chains = null!, skeletons = null!;
    public List<scrParallax> parallaxComponents = [];

    public override void OnCreate()
    {
        SetShown(false);
        parallaxComponents = Object.GetAllInChildren<scrParallax>(includeInactive: true);
    }

    /// <summary>Registers the skeletons for beats, to which they dance.</summary>
    public override void Start() => conductor.onBeats.AddRange(Object.GetAllInChildren<scrFlipOnBeat>(includeInactive: true));

    public void Show()
    {
        SetShown(true);
        MoveToCamera();
    }

    public void Hide()
    {
        SetShown(false);
        MoveToCamera();
    }

    private void SetShown(bool shown)
    {
        chains.SetActive(shown);
        skeletons.SetActive(shown);
    }

    private void MoveToCamera()
    {
        foreach (scrParallax part in parallaxComponents)
            (part.relativeToCamera, part.posCamAtStart) = (true, controller.camy.Transform.Position);
    }
}
