namespace Tessaroon;

/// <summary>The tile that leads to the April Fools' version of the map, and back.</summary>
public sealed class ffxMenuFoolJoker : JokeTileEffect
{
    public ParticleSystem? particles;
    public Sprite? iconSprite;

    protected override bool IsOn => GCS.FOOL_JOKER;
    protected override ParticleSystem? Trail => particles;

    public override void Start()
    {
        base.Start();
        ShowIcon(iconSprite);
    }

    public override void StartEffect() => ctrl.PortalTravelAction(Portal.FoolJoker);
}
