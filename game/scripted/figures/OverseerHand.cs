namespace Tessaroon;

/// <summary>
/// A hand of the Overseer: its position relative to his neck, and its pose ("open", "reach", "rest" or "hold").
/// </summary>
public sealed record OverseerHand(string Frame, float X, float Y, float TurnDeg, float Scale = 1);
