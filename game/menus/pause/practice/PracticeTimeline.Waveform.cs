/*
 * Draws how densely tiles fill the level's time, and connects the buttons and fields beside the
 * picture. Prepare counts the tiles into segmentValues, and CreateTexture then scales, stretches,
 * blurs and averages those counts into one height per pixel column. Prepare also subscribes the
 * handlers, which move the pause menu's selection and pass new numbers or speed steps to
 * UpdatePositions and ChangeSpeed.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>The picture of where the level is dense, drawn once a scene; and what the controls beside it do.</summary>
public sealed partial class PracticeTimeline
{
    public int difficultySegments = 100;
    /// <summary>Of the picture, in pixels.</summary>
    public int textureSize = 2048, textureHeight = 256;
    /// <summary>Tiles in each segment of the level's time.</summary>
    public List<float> segmentValues = [];

    /// <summary>Scales to 0 to 1; all 0 where nothing differs.</summary>
    public static float[] CreateArray(IReadOnlyList<float> values)
    {
        // An empty list makes Min throw, so the segments must be counted first.
        float least = values.Min(), range = values.Max() - least;
        return [.. values.Select(value => range == 0 ? 0 : (value - least) / range)];
    }

    /// <summary>
    /// Interpolates linearly and keeps the first and last values at the ends. With 100 values and a
    /// size of 2048, index 1024 lands at place 49.52, a mix of values 49 and 50. The size must be
    /// at least 2, because the step divides by newSize - 1.
    /// </summary>
    public static float[] ExpandArray(float[] values, int newSize)
    {
        var expanded = new float[newSize];
        for (int i = 0; i < newSize; i++)
        {
            float place = (float)i / (newSize - 1) * (values.Length - 1);
            // At the last index, left is already the final value, so right is held there instead
            // of running past the end.
            int left = (int)place, right = Math.Min(left + 1, values.Length - 1);
            expanded[i] = values[left] + (values[right] - values[left]) * (place - left);
        }
        return expanded;
    }

    public static float[] BlurArray(float[] values, int radius, float sigma)
    {
        float[] kernel = GetKernel(radius, sigma), blurred = new float[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            float sum = 0, weights = 0;
            for (int at = Math.Max(0, i - radius); at <= Math.Min(values.Length - 1, i + radius); at++)
            {
                float weight = kernel[at - i + radius];
                sum += weight * values[at];
                weights += weight;
            }
            // Near the ends part of the kernel falls outside the array. Dividing by the weights
            // actually used keeps the edges from sinking towards 0.
            blurred[i] = sum / weights;
        }
        return blurred;
    }

    /// <summary>A bell of weights that add up to 1.</summary>
    public static float[] GetKernel(int radius, float sigma)
    {
        var kernel = new float[2 * radius + 1];
        for (int x = -radius; x <= radius; x++) kernel[x + radius] = MathF.Exp(-x * x / (2 * sigma * sigma));
        float sum = kernel.Sum();
        return [.. kernel.Select(weight => weight / sum)];
    }

    public static float[] SmoothArray(float[] values, int radius)
    {
        var smooth = new float[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            // The window shrinks at the ends: with radius 15, index 0 averages 16 values and one
            // in the middle 31.
            int first = Math.Max(0, i - radius), last = Math.Min(values.Length - 1, i + radius);
            smooth[i] = values.AsSpan(first, last - first + 1).ToArray().Average();
        }
        return smooth;
    }

    public Texture CreateTexture()
    {
        const float leastHeight = 0.1f;
        float[] heights = SmoothArray(BlurArray(ExpandArray(CreateArray(segmentValues), textureSize), 50, 2), 15);
        var pixels = new byte[4 * textureSize * textureHeight];
        for (int row = 0; row < textureHeight; row++)
        {
            Color color = waveGradient.Evaluate(1 - (float)row / textureHeight);
            for (int column = 0; column < textureSize; column++)
            {
                // Skipped pixels keep four zero bytes, so they stay transparent. The least height
                // of 0.1 still paints rows 0 to 25 of 256 where tiles are sparsest.
                if (row > Math.Clamp(heights[column], leastHeight, 1) * textureHeight) continue;
                int at = 4 * (row * textureSize + column);
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) =
                    (QelUtils.ToByte(color.R), QelUtils.ToByte(color.G),
                    QelUtils.ToByte(color.B), QelUtils.ToByte(color.A));
            }
        }
        return new Texture(textureSize, textureHeight, pixels, "Waveform");
    }

    private void Prepare()
    {
        // Init calls this only while the flag is false, so the handlers below are not subscribed
        // again at a later pause.
        initialized = true;
        segmentValues = CountTiles();
        waveRaw.Texture = CreateTexture();
        waveRaw.Material = waveMaterial;
        ShowSpeedButtons();
        speedLeftButton.button.Clicked += () => StepSpeed(-1);
        speedRightButton.button.Clicked += () => StepSpeed(1);
        speedButton.button.Clicked += () => pauseMenu.SelectVerticalFixed(3, 0);
        startInput.Ended += text => TakeNumber(text, isEnd: false);
        endInput.Ended += text => TakeNumber(text, isEnd: true);
        startInput.StateChanged += _ => FocusRowOf(startInput, 1);
        endInput.StateChanged += _ => FocusRowOf(endInput, 2);
    }

    private void FocusRowOf(TextField field, int row)
    {
        if (field.IsEditing && pauseMenu.selectedVerticalIndex != row) pauseMenu.SelectVerticalFixed(row, 0);
    }

    private List<float> CountTiles()
    {
        var counts = new float[difficultySegments];
        // The last tile is left out because its entry time is levelDur itself. Time 30 of 120
        // falls in segment 25 of 100; a tile entered together with the last would give 100 and is
        // held at 99.
        foreach (float time in floorTimings.SkipLast(1))
            counts[levelDur > 0 ? Math.Min((int)(time / levelDur * difficultySegments), difficultySegments - 1) : 0]++;
        return [.. counts];
    }

    private void ShowSpeedButtons()
    {
        speedLeftButton.icon!.Sprite = Icons.Load("new/icon-previous");
        speedRightButton.icon!.Sprite = Icons.Load("new/icon-next");
        pauseMenu.pauseLevel.ShowFace(speedButton);
        speedButton.restartLabel!.Content = QelString.Get("pauseMenu.restartPractice");
        QelString.SetLocalizedFont(speedButton.restartLabel);
        foreach (PauseLevelButton button in (ReadOnlySpan<PauseLevelButton>)[speedLeftButton, speedButton, speedRightButton])
            button.SetFocus(false);
    }

    private void StepSpeed(int direction)
    {
        pauseMenu.SelectVerticalFixed(3, direction);
        ChangeSpeed(direction > 0);
    }

    private void TakeNumber(string text, bool isEnd)
    {
        // Text that is no whole number, or too large for an int, leaves the range alone;
        // UpdatePositions then writes the current number back into the field.
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int tile))
        {
            UpdatePositions(isEnd, updateVerticalIndex: false);
            return;
        }
        if (isEnd) practiceEnd = tile;
        else practiceStart = tile;
        // Numbers beyond the limits are accepted here and clamped by UpdatePositions: 500 as the
        // end of a 300-tile level becomes at most 299.
        UpdatePositions(isEnd, updateVerticalIndex: true);
    }
}
