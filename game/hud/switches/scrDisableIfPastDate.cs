namespace Tessaroon;

/// <summary>News of the summer of 2020.</summary>
public sealed class scrDisableIfPastDate : QuorBase
{
    private static readonly DateTime last = new(2020, 6, 28, 17, 0, 0, DateTimeKind.Utc);

    public override void Update()
    {
        if (DateTime.UtcNow > last) Object.SetActive(false);
    }
}
