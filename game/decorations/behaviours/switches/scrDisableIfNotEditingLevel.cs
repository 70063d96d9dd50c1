namespace Tessaroon;

/// <summary>Only while a level is edited.</summary>
public sealed class scrDisableIfNotEditingLevel : QuorBase
{
    public override void Update()
    {
        if (!isEditingLevel) Object.SetActive(false);
    }
}
