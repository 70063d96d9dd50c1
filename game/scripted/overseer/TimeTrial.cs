using System.Globalization;

namespace Tessaroon;

/// <summary>A race through a long field, chased by a beam. A clean run below the par time earns the best grade.</summary>
public sealed class TimeTrial : StoryPiece
{
    private const int SectionIndex = 6, FieldIndex = 5;
    /// <summary>If song time and real time differ by more than this many seconds, due to the pitch, both are shown.</summary>
    private const float ClockToleranceSeconds = 0.01f;
    private const float TextOffsetX = 250;
    private static readonly Color gold = new(1, 0.8f, 0), blue = new(0.3f, 0.6f, 1), red = new(0.95f, 0.3f, 0.25f);

    [Part] private SceneObject trialTime = null!;

    /// <summary>Times in seconds of the song; only <see cref="timeTrialTimeUnscaled"/> counts real seconds.</summary>
    public float parTime = 13.5f, timeTrialTime, timeTrialTimeUnscaled;
    public bool timeTrial, timeTrialWon, timeTrialFailed;
    private scrFloor timeTrialEndFloor = null!;
    private TextPlate plate = null!;
    private Text timerText = null!, myBestText = null!, endingTTText = null!, goalTimeText = null!;
    private SpriteRenderer ttStartGraphic = null!, ttGoalGraphic = null!;
    /// <summary>
    /// Whether the level has been won before. Otherwise the running clock stays hidden, because players don't know yet that this
    /// is a race.
    /// </summary>
    private bool beatT5;

    private BossLevelScript Boss => (BossLevelScript)level;
    private static BossLevel_Stats Stats => BossLevelScript.BossLevel_Stats;
    private static string BestTimeText => $"{QelString.Get("t5.bestTime")} {FormatSeconds(Stats.bestTimeTrialTime)}";

    public override void SetUp()
    {
        beatT5 = Persistence.IsWorldComplete("T5");
        timeTrialEndFloor = FindCell('F');
        ttGoalGraphic = MakeGate("flag", timeTrialEndFloor);
        ttStartGraphic = MakeGate("clock", FindCell('>'));
        ttStartGraphic.Enabled = beatT5;
        plate = InterfaceTemplate.AddPlate((RectTransform)uiController.txtResults.Transform.Parent!);
        plate.texts = [timerText = MakeText("Trial Time", -60, 34), myBestText = MakeText("Best Trial Time", -96, 20)];
        goalTimeText = HudTemplates.MakeWorldText(timeTrialEndFloor.Transform, "Par Time");
        goalTimeText.Transform.Parent!.LocalPosition = new Vector3(0, 1.1f, 0);
        endingTTText = HudTemplates.MakeWorldText(trialTime.Transform, "Time");
        Boss.results.Add(trialTime);
        endingTTText.Content = goalTimeText.Content = "";
        if (GCS.checkpointNum == 0) Stats.timeTrialTime = BossLevel_Stats.NoTime;
    }

    public override void RegisterActions()
    {
        mb(502, RemoveTTText, 999);
        mbq(498, () => FadeOutGates(beats(2)), () => FadeOutGates(0), 999);
        if (GCS.practiceMode) return;
        mb(438, StartCountingTimeTrial, -1);
        mb(498, StopCountingTimeTrial, -1);
    }

    public override void Update()
    {
        if (timeTrial) UpdateTime();
        if (timeTrial && controller.currFloor == timeTrialEndFloor) Win();
    }

    public override void OnDestroy()
    {
        foreach (Component thing in (ReadOnlySpan<Component>)[plate, timerText, myBestText])
            if (thing.Exists()) thing.Object.Destroy();
    }

    public void StartCountingTimeTrial()
    {
        timeTrial = true;
        ShowBest();
    }

    public void StopCountingTimeTrial()
    {
        // Show the grade at the goal, because planets that are still in the field are moved there now.
        if (timeTrial && !HasRunFailed)
            Boss.sections.JudgeSection(SectionIndex, QelC.auto ? 3 : 1, timeTrialEndFloor.Transform.Position + new Vector3(0, 2, 0));
        timeTrial = false;
    }

    public void RemoveTTText() => timerText.Content = myBestText.Content = goalTimeText.Content = "";

    /// <summary>Called when a planet touches a burr without ending the run: this costs the better grades.</summary>
    public void FailTrial() => timeTrialFailed |= timeTrial;

    /// <summary>
    /// Adds the time to the results, if a clean race was completed since the level was last started from the beginning.
    /// </summary>
    public void ShowTime()
    {
        if (Stats.timeTrialTime >= BossLevel_Stats.NoTime) return;
        endingTTText.Content = $"{QelString.Get("t5.bestTime")} {FormatSeconds(Stats.timeTrialTime)}";
        endingTTText.Color = ColorOf(Stats.timeTrialTime);
    }

    private void UpdateTime()
    {
        if (timeTrialFailed || HasRunFailed)
        {
            timerText.Color = red;
            return;
        }
        timeTrialTime += Time.Delta * conductor.song.Pitch;
        timeTrialTimeUnscaled += Time.Delta;
        timeTrialFailed |= Boss.lasers.laserSpawners[4].killedPlanet;
        if (beatT5) ShowClock();
    }

    private void Win()
    {
        int grade = timeTrialFailed ? 1 : timeTrialTime < parTime ? 3 : 2;
        ShowClock();
        timerText.Color = timeTrialFailed ? red : ColorOf(timeTrialTime);
        if (timeTrialFailed) goalTimeText.Content = $"= {FormatSeconds(parTime)}";
        Boss.sections.JudgeSection(SectionIndex, grade, level.camy.Transform.Position with { Z = 0 } + new Vector3(3, 1.6f, 0));
        (timeTrial, timeTrialWon) = (false, true);
        if (!timeTrialFailed && Sections.AreRecorded)
        {
            Stats.timeTrialTime = timeTrialTime;
            Stats.bestTimeTrialTime = MathF.Min(Stats.bestTimeTrialTime, timeTrialTime);
            // Save the time right away, as the grade is, whatever becomes of the run.
            if (!scrController.isTestRun) PemmelBGScript.SaveT5Time(timeTrialTime);
        }
        ShowBest();
    }

    private void FadeOutGates(float seconds)
    {
        foreach (SpriteRenderer gate in (ReadOnlySpan<SpriteRenderer>)[ttStartGraphic, ttGoalGraphic]) gate.FadeTo(0, seconds, Ease.Linear);
    }

    private void ShowClock() => timerText.Content = MathF.Abs(timeTrialTimeUnscaled - timeTrialTime) > ClockToleranceSeconds
        ? $"{FormatSeconds(timeTrialTime)} ({FormatSeconds(timeTrialTimeUnscaled)})"
        : FormatSeconds(timeTrialTime);

    private void ShowBest()
    {
        if (Stats.bestTimeTrialTime >= BossLevel_Stats.NoTime) return;
        (myBestText.Content, myBestText.Color) = (BestTimeText, ColorOf(Stats.bestTimeTrialTime));
    }

    private Color ColorOf(float time) => time < parTime ? gold : blue;

    private static string FormatSeconds(float time) => time.ToString("#,0.000", CultureInfo.InvariantCulture);

    private scrFloor FindCell(char character)
    {
        (int x, int y) = OverseerScore.TimeTrialCells(character).Single();
        return lm.listFreeroam[FieldIndex].First(tile => tile.freeroamPosition == (x, y));
    }

    private static SpriteRenderer MakeGate(string frame, scrFloor tile)
    {
        SpriteRenderer gate = WorldParts.Picture(tile.Transform, frame, Content.LoadDrawing("figures/nightwatch")!.Find(frame), 4);
        gate.Transform.LocalScale = new Vector3(0.8f);
        return gate;
    }

    private Text MakeText(string name, float y, float fontSize)
    {
        Transform screen = uiController.txtResults.Transform.Parent!;
        Text line = Widgets.Caption(screen, name, new Vector2(0.5f, 1), new Vector2(TextOffsetX, y), new Vector2(420, 60), fontSize);
        line.Content = "";
        return line;
    }
}
