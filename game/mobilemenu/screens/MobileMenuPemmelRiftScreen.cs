namespace Tessaroon;

/// <summary>The crack in the sky over the story, which its cutscenes widen.</summary>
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
