namespace Tessaroon;

/// <summary>A planet stays where it is let go; its screen says where it goes from there.</summary>
public sealed class MobileMenuGrabbablePlanet : MobileMenuGrabbable
{
    public scrPlanet planet = null!;

    public override void Ungrab() => scrSfx.instance.PlaySfx(SfxSound.PlanetRelease, MixerGroup.InterfaceParent);
}
