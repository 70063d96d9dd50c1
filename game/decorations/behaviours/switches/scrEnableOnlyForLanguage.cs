namespace Tessaroon;

/// <summary>Shows its object only in some languages.</summary>
public sealed class scrEnableOnlyForLanguage : SwitchedOffIf
{
    /// <summary>Whether to show the object in Chinese, and whether to show it in all other languages.</summary>
    public bool chinese, english;

    protected override bool ShouldHide => !(QelString.isChinese ? chinese : english);
}
