using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The whole level as a line of time, in a pause while practising: the player chooses the stretch that is played again and
/// again, and how fast.
/// </summary>
public sealed partial class PracticeTimeline : QuorBase
{
    private const int minimumLength = 5, SlowestPercent = 20, FastestPercent = 1000;
    private static readonly int shadowLeft = Shader.PropertyId("_ShadowLeft"), shadowRight = Shader.PropertyId("_ShadowRight");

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

    /// <summary>The range, in tiles from 0.</summary>
    public int practiceStart, practiceEnd;
    public int levelLength;
    /// <summary>What a player has not reached yet stays a surprise.</summary>
    public int spoilerStart;
    public int speedPercent;
    /// <summary>When each tile is entered, in seconds of song.</summary>
    public List<float> floorTimings = [];
    public float levelDur;
    public bool dragging, dragEndpoint;
    public bool initialized;
    /// <summary>What the pause began with. A range that practice chose itself may be shorter, or begin where nobody can stand.</summary>
    private (int Start, int End, int SpeedPercent) atFirst;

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
        atFirst = (practiceStart, practiceEnd, speedPercent);
    }

    /// <summary>What has the focus on a row below the buttons.</summary>
    public PauseLevelButton ButtonOfRow(int row) => row switch { 1 => startButton, 2 => endButton, _ => speedButton };

    /// <summary>The other end gives way; a level that is too short for a choice is played as a whole.</summary>
    public void UpdatePositions(bool changedEnd, bool updateVerticalIndex)
    {
        if (updateVerticalIndex)
        {
            pauseMenu.SelectVerticalFixed(changedEnd ? 2 : 1, changedEnd ? 1 : -1);
            HearSoon();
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
        int step = QelInput.takesSmallSteps ? 1 : 5;
        speedPercent += increase ? step : -step;
        RectTransform arrow = (increase ? speedRightButton : speedLeftButton).icon!.RectTransform;
        Tweens.Complete(arrow);
        Tweens.Punch(() => arrow.LocalPosition, place => arrow.LocalPosition = place, 0.2f, new Vector3(increase ? 1 : -1, 0, 0),
            swings: 0).OnRealTime().WithTarget(arrow);
        pauseMenu.PlayMenuSfx(SfxSound.MobileButton);
        UpdateSpeed();
        SongPlayback(true);
    }

    public void UpdateSpeed()
    {
        speedPercent = Math.Clamp(speedPercent, SlowestPercent, FastestPercent);
        speedText.Content = $"{speedPercent}%";
    }

    /// <summary>Takes over what was chosen; the level starts again when that is something new.</summary>
    public void SetPositions()
    {
        if (!GCS.practiceMode || !initialized) return;
        SongPlayback(false);
        if (atFirst == (practiceStart, practiceEnd, speedPercent)) return;
        while (practiceStart > 0 && IsNoPlaceToStand(practiceStart)) practiceStart--;
        while (practiceEnd < levelLength - 1 && IsNoPlaceToStand(practiceEnd)) practiceEnd++;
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

    private float ShareOf(int floor) => levelDur > 0 ? FloorToTime(floor) / levelDur : floor > 0 ? 1 : 0;

    private bool IsNoPlaceToStand(int tile) => lm.listFloors[tile] is { midSpin: true } or { freeroam: true };

    private int FindSpoilerStart()
    {
        const int ahead = 10, least = 20;
        if (!isOfficialLevel || !controller.isbosslevel || !scrController.hasWorld) return levelLength;
        int world = scrController.currentWorld;
        if (Persistence.IsWorldComplete(world)) return levelLength;
        int reached = (int)(Persistence.GetPercentCompletion(world) * levelLength) + ahead;
        return Math.Max(least, Math.Max(reached, GCS.plan.Practice!.Reach));
    }

    private void ShowRange()
    {
        float start = ShareOf(practiceStart), end = ShareOf(practiceEnd);
        leftArea.AnchorMax = leftArea.AnchorMax with { X = start };
        rightArea.AnchorMin = rightArea.AnchorMin with { X = end };
        waveMaterial.SetFloat(shadowLeft, start);
        waveMaterial.SetFloat(shadowRight, end);
        startInput.Value = practiceStart.ToString(CultureInfo.InvariantCulture);
        endInput.Value = practiceEnd.ToString(CultureInfo.InvariantCulture);
    }
}
