namespace Tessaroon;

/// <summary>Where a hand of the Overseer is, counted from his neck, and what it does: "open", "reach", "rest" or "hold".</summary>
public sealed record OverseerHand(string Frame, float X, float Y, float TurnDeg, float Size = 1);
