namespace Tessaroon;

/// <summary>The bar below the level: a button for each event that can be added, in categories and pages.</summary>
public sealed class EventsBar : QuorBase
{
    public void Init() { }
    /// <summary>Marks the one type that is shown on the tiles.</summary>
    public void ShowFilter(LevelEventType type) { }
}
