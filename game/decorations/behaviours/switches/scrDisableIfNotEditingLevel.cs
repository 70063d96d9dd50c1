namespace Tessaroon;

/// <summary>Hides its object as soon as no level is being edited.</summary>
public sealed class scrDisableIfNotEditingLevel : QuorBase
{
    public override void Update()
    {
        if (!isEditingLevel) Object.SetActive(false);
    }
}
