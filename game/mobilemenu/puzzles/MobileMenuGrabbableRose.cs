namespace Tessaroon;

/// <summary>A rose for one of the hares.</summary>
public sealed class MobileMenuGrabbableRose : MobileMenuGrabbable;
