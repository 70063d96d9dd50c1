namespace Tessaroon;

/// <summary>Only for judges of a contest.</summary>
public sealed class scrDisableIfNotJudge : SwitchedOffIf
{
    protected override bool IsUnwanted => !GCS.d_judges;
}
