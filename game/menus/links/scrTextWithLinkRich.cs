namespace Tessaroon;

/// <summary>Another name for <see cref="scrTextWithLink"/>, which some scenes use.</summary>
public sealed class scrTextWithLinkRich : scrTextWithLink;
