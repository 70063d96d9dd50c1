namespace Tessaroon;

/// <summary>Explains a property beside its row.</summary>
public sealed class PropertyHelpBubble : QuorBase;
