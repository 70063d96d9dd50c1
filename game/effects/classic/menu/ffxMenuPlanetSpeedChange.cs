namespace Tessaroon;

/// <summary>A tile of the map that doubles the planets' speed and adds drums to the music. Landing again undoes both.</summary>
public sealed class ffxMenuPlanetSpeedChange : MenuTileEffect
{
    private const float DrumVolume = 0.7f, FadeSeconds = 0.2f;

    public override void Start() => ShowIcon(FloorIcon.Rabbit);

    public override void StartEffect()
    {
        bool isFast = ctrl.speed == 1;
        ctrl.speed = isFast ? 2 : 1;
        cond.song2?.FadeTo(isFast ? DrumVolume : 0, FadeSeconds);
        ShowIcon(isFast ? FloorIcon.Snail : FloorIcon.Rabbit);
    }
}
