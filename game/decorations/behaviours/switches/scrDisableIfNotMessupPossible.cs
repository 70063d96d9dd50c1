namespace Tessaroon;

/// <summary>Not where visitors must not change anything.</summary>
public sealed class scrDisableIfNotMessupPossible : SwitchedOffIf
{
    protected override bool IsUnwanted => GCS.d_boothDisablePossibleMessUpButtons;
}
