namespace Tessaroon;

/// <summary>Letters Z that rise from a sleeping figure, one after the other.</summary>
internal sealed class Snoring
{
    private const int Letters = 3;
    private const float RiseBeats = 4, Height = 1.7f, Sway = 0.2f;

    private readonly SpriteRenderer[] letters = new SpriteRenderer[Letters];
    private readonly Vector2 mouth;

    public Snoring(Transform sleeper, Vector2 mouth)
    {
        this.mouth = mouth;
        for (int i = 0; i < Letters; i++) letters[i] = WorldParts.Picture(sleeper, "Snore", Content.FindSprite("figures/skipping/snore"), 29);
    }

    /// <param name="depth">How deeply the figure sleeps, from 0 (awake) to 1.</param>
    public void Show(float beat, float depth)
    {
        for (int i = 0; i < Letters; i++)
        {
            float risen = beat / RiseBeats + (float)i / Letters;
            risen -= MathF.Floor(risen);
            letters[i].Color = Color.White.WithAlpha(depth * MathF.Min(1, 4 * risen) * (1 - risen));
            letters[i].Transform.LocalPosition = new Vector3(mouth.X + Sway * MathF.Sin(6 * risen), mouth.Y + Height * risen, 0);
            letters[i].Transform.LocalScale = new Vector3(0.6f + 0.9f * risen);
        }
    }
}
