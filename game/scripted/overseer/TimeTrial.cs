namespace Tessaroon;

/// <summary>A dash through a long field before the beam: under the par time it is worth the best grade.</summary>
public sealed class TimeTrial : StoryPiece
{
    private const int Section = 6;
    private static readonly Color gold = new(1, 0.8f, 0), blue = new(0.3f, 0.6f, 1), red = new(0.6f, 0, 0);

    public float parTime = 13.5f, timeTrialTime;
    public bool timeTrial, timeTrialWon, timeTrialFailed;
    private scrFloor timeTrialEndFloor = null!;
    private Text timerText = null!;

    private BossLevelScript Boss => (BossLevelScript)level;

    public override void SetUp()
    {
        timeTrialEndFloor = lm.listFreeroam[5].First(static tile => tile.freeroamPosition is { x: 23, y: 1 });
        RectTransform place = Widgets.Area(uiController.txtResults.Transform.Parent!, "Trial Time", new Vector2(0.5f, 1), new Vector2(0, -60),
            new Vector2(420, 60));
        timerText = Widgets.Label(place, 34, TextAlign.Centre);
        timerText.Content = "";
        if (GCS.checkpointNum == 0) BossLevelScript.BossLevel_Stats.timeTrialTime = BossLevel_Stats.None;
    }

    public override void WriteBeats()
    {
        if (GCS.practiceMode) return;
        mb(438, StartCountingTimeTrial, -1);
        mb(498, StopCountingTimeTrial, -1);
        mb(502, RemoveTTText, 999);
    }

    public override void Update()
    {
        if (timeTrial) Count();
        if (timeTrial && controller.currFloor == timeTrialEndFloor) Win();
    }

    public override void OnDestroy()
    {
        if (timerText.Exists()) timerText.Object.Destroy();
    }

    public void StartCountingTimeTrial() => timeTrial = true;

    public void StopCountingTimeTrial()
    {
        if (timeTrial && controller.currentState is not (States.Fail or States.Fail2))
            Boss.sections.JudgeSection(Section, QelC.auto ? 3 : 1, controller.currFloor!.Transform.Position + new Vector3(0, 2, 0));
        timeTrial = false;
    }

    public void RemoveTTText() => timerText.Content = "";

    private void Count()
    {
        if (controller.currentState is States.Fail or States.Fail2)
        {
            timerText.Color = red;
            return;
        }
        timeTrialTime += Time.Delta * conductor.song.Pitch;
        timeTrialFailed |= Boss.lasers.laserSpawners[4].killedPlanet;
        if (timeTrialFailed) timerText.Color = red;
        timerText.Content = $"{timeTrialTime:#,0.000}";
    }

    private void Win()
    {
        int grade = timeTrialFailed ? 1 : timeTrialTime < parTime ? 3 : 2;
        timerText.Color = timeTrialFailed ? red : grade == 3 ? gold : blue;
        Boss.sections.JudgeSection(Section, grade, level.camy.Transform.Position with { Z = 0 } + new Vector3(3, 2, 0));
        (timeTrial, timeTrialWon) = (false, true);
        if (timeTrialFailed) return;
        BossLevel_Stats stats = BossLevelScript.BossLevel_Stats;
        stats.timeTrialTime = timeTrialTime;
        stats.bestTimeTrialTime = MathF.Min(stats.bestTimeTrialTime, timeTrialTime);
    }
}
