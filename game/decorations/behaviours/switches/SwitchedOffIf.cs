namespace Tessaroon;

/// <summary>Something that is only there in some editions, places or languages; asked once, when it is first seen.</summary>
public abstract class SwitchedOffIf : QuorBase
{
    protected abstract bool IsUnwanted { get; }

    public override void Start()
    {
        if (IsUnwanted) Object.SetActive(false);
    }
}
