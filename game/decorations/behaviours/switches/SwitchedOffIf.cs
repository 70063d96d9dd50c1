namespace Tessaroon;

/// <summary>Hides its object, for example in some editions, places or languages. The condition is checked only once.</summary>
public abstract class SwitchedOffIf : QuorBase
{
    protected abstract bool ShouldHide { get; }

    public override void Start()
    {
        if (ShouldHide) Object.SetActive(false);
    }
}
