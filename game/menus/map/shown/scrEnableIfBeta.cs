namespace Tessaroon;

/// <summary>Marks what only trial releases show; this is none.</summary>
public sealed class scrEnableIfBeta : QuorBase
{
    public override void OnCreate() => Object.SetActive(false);
}
