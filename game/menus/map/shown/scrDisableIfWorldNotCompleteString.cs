namespace Tessaroon;

/// <summary>Hides its object until a world is complete.</summary>
public sealed class scrDisableIfWorldNotCompleteString : SwitchedOffIf
{
    public string world = "";

    protected override bool ShouldHide => !worldData.ContainsKey(world) || !Persistence.IsWorldComplete(world);
}
