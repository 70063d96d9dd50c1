namespace Tessaroon;

/// <summary>Hides its object at exhibitions where visitors must not change anything.</summary>
public sealed class scrDisableIfNotMessupPossible : SwitchedOffIf
{
    protected override bool ShouldHide => GCS.d_boothDisablePossibleMessUpButtons;
}
