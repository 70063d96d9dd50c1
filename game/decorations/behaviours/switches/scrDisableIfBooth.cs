namespace Tessaroon;

/// <summary>Hides its object at exhibitions.</summary>
public sealed class scrDisableIfBooth : SwitchedOffIf
{
    protected override bool ShouldHide => GCS.d_booth;
}
