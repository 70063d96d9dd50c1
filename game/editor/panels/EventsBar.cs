namespace Tessaroon;

/// <summary>The bar below the level: a button for each event that can be added, in categories and pages.</summary>
public sealed class EventsBar : QuorBase;
