namespace Tessaroon;

/// <summary>
/// Sef asleep, as large as a cloud. He drifts across the sky, leaves it before it turns over, and is back afterwards as if
/// nothing had happened. In practice mode, he stays away.
/// </summary>
public sealed class SefCloud : StoryPiece
{
    private const float HiddenY = 800, Scale = 2.6f;

    [Part] private SceneObject floatSefContainer = null!, floatSef = null!;

    /// <summary>Where Sef's drift begins and ends on the screen, before and after the sky turns over.</summary>
    public Vector2 sefStartPos = new(-0.4f, 2.1f), sefEndPos = new(2.2f, 2.4f), sefStartPos2 = new(-4.2f, 0.3f), sefEndPos2 = new(-1, 0.3f);
    public bool shouldFloat;
    private float localTimer;

    public override void SetUp() => floatSefContainer.SetActive(false);

    public override void RegisterActions()
    {
        mb(80, DoSefFloat, 159);
        mu(120, SefFloat, 185);
        mb(185, Hide, 999);
    }

    public override void Update() => localTimer += Time.Delta;

    public void DoSefFloat() => shouldFloat = !GCS.practiceMode;
    public void Hide() => floatSefContainer.SetActive(false);

    public void SefFloat()
    {
        floatSefContainer.SetActive(shouldFloat);
        if (!shouldFloat) return;
        float beat = (float)songBeat, phase = MathF.PI * localTimer, breath = 0.02f * MathF.Sin(1.6f * phase);
        bool isBack = beat >= 173;
        Transform body = floatSef.Transform;
        body.LocalPosition = new Vector3(0.3f * MathF.Sin(phase), HeightAt(beat) + 0.3f * MathF.Cos(phase), 0);
        body.LocalScale = new Vector3(Scale * (isBack ? -1 : 1), Scale * HeightScaleAt(beat) + breath, 1);
        body.LocalEulerDeg = new Vector3(0, 0, 4 * MathF.Sin(phase));
        floatSefContainer.Transform.LocalPosition = new Vector3(isBack
            ? Vector2.Lerp(sefStartPos2, sefEndPos2, (beat - 173) / 10)
            : Vector2.Lerp(sefStartPos, sefEndPos, (beat - 120) / 50), 0);
    }

    /// <summary>
    /// Sef's height: he drops in from above, sinks a little and leaves upwards. The second time, he comes from below and leaves
    /// there.
    /// </summary>
    private static float HeightAt(float beat) => beat switch
    {
        < 125 => HiddenY,
        < 127 => 10 - 11 * OutCubic((beat - 125) / 2),
        < 136 => InOutCubic((beat - 127) / 9) - 1,
        < 152 => 0,
        < 168 => -2 * InOutCubic((beat - 152) / 16),
        < 170 => 10 * MathF.Pow((beat - 168) / 2, 3) - 2,
        < 173 => HiddenY,
        < 175 => -10 * (1 - OutCubic((beat - 173) / 2)),
        < 181 => 0,
        < 183 => -10 * MathF.Pow((beat - 181) / 2, 3),
        _ => HiddenY,
    };

    private static float HeightScaleAt(float beat) =>
        beat < 123 ? 0 : beat < 125 ? MathF.Pow((beat - 123) / 2, 3) : beat < 183 ? 1 : MathF.Max(0, 1 - OutCubic((beat - 183) / 2));

    private static float OutCubic(float progress) => 1 + MathF.Pow(progress - 1, 3);
    private static float InOutCubic(float progress) =>
        progress < 0.5f ? 4 * MathF.Pow(progress, 3) : 1 + 4 * MathF.Pow(progress - 1, 3);
}
