namespace Tessaroon;

/// <summary>Not at an exhibition.</summary>
public sealed class scrDisableIfBooth : SwitchedOffIf
{
    protected override bool IsUnwanted => GCS.d_booth;
}
