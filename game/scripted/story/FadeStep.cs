namespace Tessaroon;

/// <summary>One step of a fade, see <see cref="StoryPiece.FadeInBeats"/>: where to, and in how many beats.</summary>
public readonly record struct FadeStep(float Opacity, float Beats, Ease Ease);
