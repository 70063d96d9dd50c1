namespace Tessaroon;

/// <summary>For one of the hares.</summary>
public sealed class MobileMenuGrabbableRose : MobileMenuGrabbable;
