/*
 * Flips the shared flag GCS.FOOL_SWIRL on each landing and passes it on to the controller, the
 * floors and the hold renderers. Start must collect the floors and holds first, because
 * ApplyDirection only reaches what is in these two lists.
 */
namespace Tessaroon;

/// <summary>The tile that reverses the whole game: planets turn the other way. Landing on it again undoes this.</summary>
public sealed class ffxMenuFoolSwirl : JokeTileEffect
{
    private const float Volume = 0.5f;

    public ParticleSystem? qhar;
    private List<scrFloor> tiles = [];
    private List<scrHoldRenderer> holds = [];

    protected override bool IsOn => GCS.FOOL_SWIRL;
    protected override ParticleSystem? Trail => qhar;

    public override void Start()
    {
        base.Start();
        tiles = World.FindAll<scrFloor>();
        holds = World.FindAll<scrHoldRenderer>();
        UpdateIcon();
        // The flag is static, so it may already be on when this tile starts; the objects just
        // found must then be brought in line with it.
        if (GCS.FOOL_SWIRL) ApplyDirection();
    }

    public override void StartEffect()
    {
        GCS.FOOL_SWIRL = !GCS.FOOL_SWIRL;
        UpdateIcon();
        ApplyDirection();
        SfxSound feedbackSound = GCS.FOOL_SWIRL ? SfxSound.YouFool : SfxSound.YouAbsoluteBuffoon;
        scrSfx.instance.OrNull()?.PlaySfx(feedbackSound, MixerGroup.SfxParent, Volume);
    }

    private void UpdateIcon() =>
        ShowIcon(GCS.FOOL_SWIRL ? gc.sprIconSwirlBlue : gc.sprIconSwirlRed, isMirrored: !GCS.FOOL_SWIRL);

    private void ApplyDirection()
    {
        ctrl.isCW = !GCS.FOOL_SWIRL;
        // Tiles listed at the start may have been destroyed by now.
        foreach (scrFloor tile in tiles)
            if (tile.Exists()) tile.isCCW = GCS.FOOL_SWIRL;
        foreach (scrHoldRenderer hold in holds)
            if (hold.Exists()) hold.UpdateFoolDir();
    }
}
