namespace Tessaroon;

/// <summary>The crack in the sky above the story. The story's cutscenes widen it.</summary>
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
