namespace Tessaroon;

/// <summary>The bar below the level: a button for each event that can be added, in categories and pages.</summary>
public sealed class EventsBar : QuorBase
{
    public void Init() { }
    /// <summary>Marks the one type that is shown on the tiles.</summary>
    public void ShowFilter(LevelEventType type) { }
    /// <summary>Adds the events whose buttons carry the number on the shown page.</summary>
    public void AddNumbered(int number) { }
    /// <summary>Counts only categories with an event that the selected tile may have.</summary>
    public void ShowUsableCategory(int number) { }
}
