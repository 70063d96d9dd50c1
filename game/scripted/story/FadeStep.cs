namespace Tessaroon;

/// <summary>One step of a fade, see <see cref="StoryPiece.PlayFadeSteps"/>: the final opacity, and the length in beats.</summary>
public readonly record struct FadeStep(float Opacity, float Beats, Ease Ease);
