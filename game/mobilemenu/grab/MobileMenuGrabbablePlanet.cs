namespace Tessaroon;

/// <summary>A planet doesn't fly back when it is released: its screen moves it from there.</summary>
public sealed class MobileMenuGrabbablePlanet : MobileMenuGrabbable
{
    public scrPlanet planet = null!;

    public override void Ungrab() => scrSfx.instance.PlaySfx(SfxSound.PlanetRelease, MixerGroup.InterfaceParent);
}
