namespace Tessaroon;

/// <summary>The crack in the sky of the morning hub. Cutscenes widen it.</summary>
public sealed class MobileMenuPemmelRiftScreen : MobileMenuScreen
{
    public Crack crack = null!;

    public override void Instantiate()
    {
        base.Instantiate();
        crack = CrackTemplate.Make();
        transform = crack.Transform;
    }
}
