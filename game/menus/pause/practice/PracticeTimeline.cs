using System.Globalization;

namespace Tessaroon;

/// <summary>
/// A timeline of the level, for pauses in practice mode. The player chooses the range to repeat, and its speed.
/// </summary>
public sealed class PracticeTimeline : QuorBase
{
    private const int minimumLength = 5, MinSpeedPercent = 20, MaxSpeedPercent = 1000;
    private static readonly int shadowLeftId = Shader.PropertyId("_ShadowLeft"), shadowRightId = Shader.PropertyId("_ShadowRight");

    public RectTransform timeline = null!, leftArea = null!, rightArea = null!, playBar = null!, border = null!;
    public PauseLevelButton speedLeftButton = null!, speedButton = null!, speedRightButton = null!;
    public PauseLevelButton startButton = null!, endButton = null!;
    public TextField startInput = null!, endInput = null!;
    public Text speedText = null!;
    public AudioSource audioSource = null!;
    public RectTransform timelineWaveContainer = null!;
    public RawImage waveRaw = null!;
    public Gradient waveGradient = new();
    public Material waveMaterial = null!;

    /// <summary>First and last tile of the range, counted from 0.</summary>
    public int practiceStart, practiceEnd;
    public int levelLength;
    /// <summary>
    /// Where the range must end at the latest in a built-in boss level that the player hasn't completed: shortly after the
    /// farthest tile reached, to avoid spoilers. In other levels, the level's length.
    /// </summary>
    public int spoilerStart;
    public int speedPercent;
    /// <summary>When each tile is entered, in seconds of song.</summary>
    public List<float> floorTimings = [];
    public float levelDur;
    public bool dragging, dragEndpoint;
    public bool initialized;
    /// <summary>
    /// The range and the speed that are shown at the beginning of the pause. If the player doesn't change them, practice keeps
    /// its own range, which may be shorter, or begin on a tile where planets can't stand.
    /// </summary>
    private (int Start, int End, int SpeedPercent) initialValues;

    /// <summary>Delay before a changed range is played, so that a held key doesn't start the song at every step.</summary>
    private const float PlaybackDelaySeconds = 0.25f;
    private double playbackStartTime = double.PositiveInfinity;

    // The picture that shows how dense the tiles are in each part of the level, drawn once per scene.
    public int difficultySegments = 100;
    /// <summary>Size of the picture, in pixels.</summary>
    public int textureSize = 2048, textureHeight = 256;
    /// <summary>Number of tiles in each segment of the level. All segments have the same duration.</summary>
    public List<float> segmentValues = [];

    public PauseMenu pauseMenu => controller.pauseMenu!;

    public void Init()
    {
        bool isPlayed = controller.gameworld || controller.currFloor is { freeroam: true } or { freeroamGenerated: true };
        Object.SetActive(GCS.practiceMode && isPlayed && !isLevelEditor);
        if (!Object.ActiveSelf) return;
        playBar.Object.SetActive(false);
        dragging = false;
        floorTimings = [.. lm.listFloors.Select(static floor => (float)floor.entryTime)];
        levelLength = floorTimings.Count;
        levelDur = floorTimings[^1];
        practiceStart = GCS.checkpointNum;
        practiceEnd = practiceStart + GCS.practiceLength;
        speedPercent = (int)MathF.Round(GCS.currentSpeedTrial * 100);
        spoilerStart = FindSpoilerStart();
        if (!initialized) Prepare();
        UpdatePositions(changedEnd: false, updateVerticalIndex: false);
        UpdateSpeed();
        initialValues = (practiceStart, practiceEnd, speedPercent);
    }

    /// <summary>The button that gets the focus in a row below the large buttons.</summary>
    public PauseLevelButton ButtonOfRow(int row) => row switch { 1 => startButton, 2 => endButton, _ => speedButton };

    /// <summary>
    /// Keeps the range within its limits after one end was moved; the other end gives way. In levels that are too short for a
    /// choice, the range is the whole level.
    /// </summary>
    public void UpdatePositions(bool changedEnd, bool updateVerticalIndex)
    {
        if (updateVerticalIndex)
        {
            pauseMenu.SelectVerticalFixed(changedEnd ? 2 : 1, changedEnd ? 1 : -1);
            SchedulePlayback();
        }
        if (levelLength <= minimumLength) (practiceStart, practiceEnd) = (0, levelLength - 1);
        else if (changedEnd)
        {
            practiceEnd = Math.Min(Math.Clamp(practiceEnd, minimumLength, levelLength - 1), spoilerStart);
            practiceStart = Math.Min(practiceStart, practiceEnd - minimumLength);
        }
        else
        {
            practiceStart = Math.Min(Math.Clamp(practiceStart, 0, levelLength - 1 - minimumLength), spoilerStart - minimumLength);
            practiceEnd = Math.Clamp(practiceEnd, practiceStart + minimumLength, levelLength - 1);
        }
        ShowRange();
    }

    public void ChangeSpeed(bool increase)
    {
        int step = QelInput.usesSmallSteps ? 1 : 5;
        speedPercent += increase ? step : -step;
        RectTransform arrow = (increase ? speedRightButton : speedLeftButton).icon!.RectTransform;
        Tweens.Complete(arrow);
        Tweens.Punch(() => arrow.LocalPosition, position => arrow.LocalPosition = position, 0.2f, new Vector3(increase ? 1 : -1, 0, 0),
            swings: 0).OnRealTime().WithTarget(arrow);
        pauseMenu.PlayMenuSfx(SfxSound.MobileButton);
        UpdateSpeed();
        SongPlayback(true);
    }

    public void UpdateSpeed()
    {
        speedPercent = Math.Clamp(speedPercent, MinSpeedPercent, MaxSpeedPercent);
        speedText.Content = $"{speedPercent}%";
    }

    /// <summary>Applies the chosen range and speed. If they have changed, the level restarts.</summary>
    public void SetPositions()
    {
        if (!GCS.practiceMode || !initialized) return;
        SongPlayback(false);
        if (initialValues == (practiceStart, practiceEnd, speedPercent)) return;
        while (practiceStart > 0 && scrController.IsUnsuitablePracticeBoundary(practiceStart)) practiceStart--;
        while (practiceEnd < levelLength - 1 && scrController.IsUnsuitablePracticeBoundary(practiceEnd)) practiceEnd++;
        float speed = speedPercent / 100f;
        int length = practiceEnd - practiceStart;
        if (practiceStart == GCS.checkpointNum && length == GCS.practiceLength && speed == GCS.currentSpeedTrial) return;
        pauseMenu.requireRestart = true;
        (GCS.checkpointNum, GCS.practiceLength) = (practiceStart, length);
        GCS.currentSpeedTrial = GCS.nextSpeedRun = speed;
    }

    /// <summary>How many tiles are entered before a time.</summary>
    public int TimeToFloor(float pos)
    {
        int floor = 0;
        while (floor < levelLength && floorTimings[floor] < pos) floor++;
        return floor;
    }

    public float FloorToTime(int floor) => floorTimings[Math.Clamp(floor, 0, levelLength - 1)];

    private float TimeFractionOf(int floor) => levelDur > 0 ? FloorToTime(floor) / levelDur : floor > 0 ? 1 : 0;

    private int FindSpoilerStart()
    {
        const int extraTiles = 10, minTiles = 20;
        if (!isOfficialLevel || !controller.isbosslevel || !scrController.hasWorld) return levelLength;
        int world = scrController.currentWorld;
        if (Persistence.IsWorldComplete(world)) return levelLength;
        int reached = (int)(Persistence.GetPercentCompletion(world) * levelLength) + extraTiles;
        return Math.Max(minTiles, Math.Max(reached, GCS.plan.Practice!.LastKnownTile));
    }

    private void ShowRange()
    {
        float start = TimeFractionOf(practiceStart), end = TimeFractionOf(practiceEnd);
        leftArea.AnchorMax = leftArea.AnchorMax with { X = start };
        rightArea.AnchorMin = rightArea.AnchorMin with { X = end };
        waveMaterial.SetFloat(shadowLeftId, start);
        waveMaterial.SetFloat(shadowRightId, end);
        startInput.Value = practiceStart.ToString(CultureInfo.InvariantCulture);
        endInput.Value = practiceEnd.ToString(CultureInfo.InvariantCulture);
    }

    public override void Update()
    {
        Drag();
        if (!dragging && Time.RealNow > playbackStartTime) SongPlayback(true);
        SongUpdate();
    }

    public override void OnDisable() => SongPlayback(false);

    /// <summary>
    /// Plays the song from the start of the range at the chosen speed, although the game is paused, or stops it.
    /// </summary>
    public void SongPlayback(bool play)
    {
        playbackStartTime = double.PositiveInfinity;
        audioSource.Stop();
        if (!play || conductor.song.Clip is not { } clip) return;
        // Don't use the song's own volume, because it is faded out after a finished run.
        (audioSource.Clip, audioSource.Volume) = (clip, controller.startVolume);
        audioSource.Pitch = speedPercent / 100f * (isCLSLevel ? customLevel.levelData.pitch / 100f : 1);
        audioSource.PositionSeconds = Math.Clamp(conductor.ClipSecondsAt(FloorToTime(practiceStart)), 0, clip.Seconds);
        audioSource.Play();
    }

    public void SongUpdate()
    {
        playBar.Object.SetActive(audioSource.IsPlaying);
        if (!audioSource.IsPlaying || levelDur <= 0) return;
        double songSeconds = audioSource.PositionSeconds - conductor.ClipSecondsAt(0);
        if (songSeconds >= FloorToTime(practiceEnd)) audioSource.Stop();
        playBar.SetAnchorPosX(timeline.Size.X * Numbers.Clamp01((float)songSeconds / levelDur));
    }

    private void SchedulePlayback()
    {
        audioSource.Stop();
        playbackStartTime = Time.RealNow + PlaybackDelaySeconds;
    }

    private void Drag()
    {
        if (QelInput.WentDown(KeyCode.Mouse0))
        {
            dragging = border.ContainsLocal(PointerIn(border));
            dragEndpoint = TileUnderPointer() >= (practiceStart + practiceEnd) / 2;
        }
        if (!dragging) return;
        if (QelInput.WentUp(KeyCode.Mouse0))
        {
            dragging = false;
            SongPlayback(true);
            return;
        }
        int tile = TileUnderPointer(), previousTile = dragEndpoint ? practiceEnd : practiceStart;
        if (tile == previousTile && !QelInput.WentDown(KeyCode.Mouse0)) return;
        if (dragEndpoint) practiceEnd = tile;
        else practiceStart = tile;
        UpdatePositions(dragEndpoint, updateVerticalIndex: true);
    }

    private int TileUnderPointer() =>
        TimeToFloor(Numbers.Clamp01(0.5f + PointerIn(timeline).X / timeline.Size.X) * levelDur);

    private static Vector2 PointerIn(RectTransform area)
    {
        Vector3 position = area.ToLocal(new Vector3(Input.MousePosition, 0));
        return new Vector2(position.X, position.Y);
    }

    /// <summary>Scales the values to the range 0 to 1. If all are equal, they become 0.</summary>
    public static float[] CreateArray(IReadOnlyList<float> values)
    {
        float min = values.Min(), range = values.Max() - min;
        return [.. values.Select(value => range == 0 ? 0 : (value - min) / range)];
    }

    public static float[] ExpandArray(float[] values, int newSize)
    {
        var expanded = new float[newSize];
        for (int i = 0; i < newSize; i++)
        {
            float position = (float)i / (newSize - 1) * (values.Length - 1);
            int left = (int)position, right = Math.Min(left + 1, values.Length - 1);
            expanded[i] = values[left] + (values[right] - values[left]) * (position - left);
        }
        return expanded;
    }

    public static float[] BlurArray(float[] values, int radius, float sigma)
    {
        float[] kernel = GetKernel(radius, sigma), blurred = new float[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            float sum = 0, weights = 0;
            for (int index = Math.Max(0, i - radius); index <= Math.Min(values.Length - 1, i + radius); index++)
            {
                float weight = kernel[index - i + radius];
                sum += weight * values[index];
                weights += weight;
            }
            blurred[i] = sum / weights;
        }
        return blurred;
    }

    /// <summary>Gaussian weights that add up to 1.</summary>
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
            int first = Math.Max(0, i - radius), last = Math.Min(values.Length - 1, i + radius);
            smooth[i] = values.AsSpan(first, last - first + 1).ToArray().Average();
        }
        return smooth;
    }

    public Texture CreateTexture()
    {
        const float minHeight = 0.1f;
        float[] heights = SmoothArray(BlurArray(ExpandArray(CreateArray(segmentValues), textureSize), 50, 2), 15);
        var pixels = new byte[4 * textureSize * textureHeight];
        for (int row = 0; row < textureHeight; row++)
        {
            Color color = waveGradient.Evaluate(1 - (float)row / textureHeight);
            for (int column = 0; column < textureSize; column++)
            {
                if (row > Math.Clamp(heights[column], minHeight, 1) * textureHeight) continue;
                int index = 4 * (row * textureSize + column);
                pixels[index] = QelUtils.ToByte(color.R);
                pixels[index + 1] = QelUtils.ToByte(color.G);
                pixels[index + 2] = QelUtils.ToByte(color.B);
                pixels[index + 3] = QelUtils.ToByte(color.A);
            }
        }
        return new Texture(textureSize, textureHeight, pixels, "Waveform");
    }

    private void Prepare()
    {
        initialized = true;
        segmentValues = CountTilesPerSegment();
        waveRaw.Texture = CreateTexture();
        waveRaw.Material = waveMaterial;
        SetUpSpeedButtons();
        speedLeftButton.button.Clicked += () => StepSpeed(-1);
        speedRightButton.button.Clicked += () => StepSpeed(1);
        speedButton.button.Clicked += () => pauseMenu.SelectVerticalFixed(3, 0);
        startInput.ChangeCompleted += text => ApplyTileInput(text, isEnd: false);
        endInput.ChangeCompleted += text => ApplyTileInput(text, isEnd: true);
        startInput.StateChanged += _ => FocusRowIfEditing(startInput, 1);
        endInput.StateChanged += _ => FocusRowIfEditing(endInput, 2);
    }

    private void FocusRowIfEditing(TextField field, int row)
    {
        if (field.IsEditing && pauseMenu.selectedVerticalIndex != row) pauseMenu.SelectVerticalFixed(row, 0);
    }

    private List<float> CountTilesPerSegment()
    {
        var counts = new float[difficultySegments];
        foreach (float time in floorTimings.SkipLast(1))
            counts[levelDur > 0 ? Math.Min((int)(time / levelDur * difficultySegments), difficultySegments - 1) : 0]++;
        return [.. counts];
    }

    private void SetUpSpeedButtons()
    {
        speedLeftButton.icon!.Sprite = Icons.Load("new/icon-previous");
        speedRightButton.icon!.Sprite = Icons.Load("new/icon-next");
        pauseMenu.pauseLevel.ShowCurrentLevelOn(speedButton);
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

    private void ApplyTileInput(string text, bool isEnd)
    {
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int tile))
        {
            UpdatePositions(isEnd, updateVerticalIndex: false);
            return;
        }
        if (isEnd) practiceEnd = tile;
        else practiceStart = tile;
        UpdatePositions(isEnd, updateVerticalIndex: true);
    }
}
