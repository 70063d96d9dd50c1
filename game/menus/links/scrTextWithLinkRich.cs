namespace Tessaroon;

/// <summary>The same for texts whose scenes know it by this name.</summary>
public sealed class scrTextWithLinkRich : scrTextWithLink;
