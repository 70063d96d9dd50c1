namespace Tessaroon;

/// <summary>Only in some languages.</summary>
public sealed class scrEnableOnlyForLanguage : SwitchedOffIf
{
    /// <summary>Whether it is there in Chinese, and in all others.</summary>
    public bool chinese, english;

    protected override bool IsUnwanted => !(QelString.isChinese ? chinese : english);
}
