namespace Tessaroon;

/// <summary>Finds tiles by number or bookmark, and comments by their text.</summary>
public sealed class FindPanels : QuorBase;
