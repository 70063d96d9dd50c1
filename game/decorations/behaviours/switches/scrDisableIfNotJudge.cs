namespace Tessaroon;

/// <summary>Hides its object unless the game runs for the judges of a contest.</summary>
public sealed class scrDisableIfNotJudge : SwitchedOffIf
{
    protected override bool ShouldHide => !GCS.d_judges;
}
