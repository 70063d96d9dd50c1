namespace Tessaroon;

/// <summary>Another name for <see cref="scrTextWithLink"/>, used by the calibration.</summary>
public sealed class scrTextWithLinkRich : scrTextWithLink;
