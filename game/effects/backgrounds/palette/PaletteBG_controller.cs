namespace Tessaroon;

/// <summary>
/// Controls a background that is painted in the colours of a palette. Keeps its camera at the game's camera, and changes the
/// palette when the level's script asks for it.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class PaletteBG_controller : Component
{
    /// <summary>Draws the background through a <see cref="PaletteFilter"/>.</summary>
    public Camera paletteCam = null!;
    public scrCamera mainCam = null!;
    public List<Texture> palettes = [];
    public PaletteFilter filterComp = null!;
    public Tween? paletteTransitionTween;

    public override void Start()
    {
        mainCam = scrCamera.instance;
        paletteCam.Transform.SetParent(mainCam.Transform);
        paletteCam.Transform.LocalPosition = Vector3.Zero;
        paletteCam.Add<scrMatchCameraSize>();
        filterComp = paletteCam.Get<PaletteFilter>()!;
    }

    public override void LateUpdate()
    {
        paletteCam.Target = mainCam.camobj.Target;
    }

    public override void OnDestroy()
    {
        if (paletteCam.Exists()) paletteCam.Object.Destroy();
    }

    public void TransitionPalette(int palette, float durBeats)
    {
        if (palette < 0 || palette >= palettes.Count)
        {
            Log.Warning("Bad palette index!");
            return;
        }
        paletteTransitionTween?.Kill(complete: true);
        if (durBeats == 0)
        {
            SwapPalette(palette);
            return;
        }
        filterComp.palette2 = palettes[palette];
        scrConductor conductor = scrConductor.instance!;
        float beatSeconds = (float)(60 / (conductor.bpm * conductor.song.Pitch * scrController.instance!.currFloor!.speed));
        paletteTransitionTween = Tweens.To(() => filterComp.interp, value => filterComp.interp = value, 1, beatSeconds * durBeats)
            .WithTarget(filterComp).OnComplete(() => SwapPalette(palette));
    }

    public void SwapPalette(int palette)
    {
        filterComp.interp = 0;
        filterComp.palette = palettes[palette];
    }
}
