namespace Tessaroon;

/// <summary>Letters Z that rise from a sleeping figure, one after the other.</summary>
internal sealed class Snoring
{
    private const int LetterCount = 3;
    private const float RiseBeats = 4, RiseHeight = 1.7f, SwayDistance = 0.2f;

    private readonly SpriteRenderer[] letters = new SpriteRenderer[LetterCount];
    private readonly Vector2 mouthPosition;

    public Snoring(Transform sleeper, Vector2 mouthPosition)
    {
        this.mouthPosition = mouthPosition;
        for (int i = 0; i < LetterCount; i++) letters[i] = WorldParts.Picture(sleeper, "Snore", Content.FindSprite("figures/skipping/snore"), 29);
    }

    /// <param name="sleepDepth">How deeply the figure sleeps, from 0 (awake) to 1.</param>
    public void Show(float beat, float sleepDepth)
    {
        for (int i = 0; i < LetterCount; i++)
        {
            float progress = beat / RiseBeats + (float)i / LetterCount;
            progress -= MathF.Floor(progress);
            letters[i].Color = Color.White.WithAlpha(sleepDepth * MathF.Min(1, 4 * progress) * (1 - progress));
            letters[i].Transform.LocalPosition =
                new Vector3(mouthPosition.X + SwayDistance * MathF.Sin(6 * progress), mouthPosition.Y + RiseHeight * progress, 0);
            letters[i].Transform.LocalScale = new Vector3(0.6f + 0.9f * progress);
        }
    }
}
