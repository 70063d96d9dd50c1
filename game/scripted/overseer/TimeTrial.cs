using System.Globalization;

namespace Tessaroon;

/// <summary>A dash through a long field before the beam: under the par time it is worth the best grade.</summary>
public sealed class TimeTrial : StoryPiece
{
    private const int Section = 6;
    /// <summary>The time on the results, below the medals.</summary>
    private const float ResultHeight = -4.4f;
    private static readonly Color gold = new(1, 0.8f, 0), blue = new(0.3f, 0.6f, 1), red = new(0.6f, 0, 0);

    public float parTime = 13.5f, timeTrialTime;
    public bool timeTrial, timeTrialWon, timeTrialFailed;
    private scrFloor timeTrialEndFloor = null!;
    private Text timerText = null!, myBestText = null!, endingTTText = null!;
    /// <summary>Who is here for the first time does not know yet that it is a race.</summary>
    private bool beatT5;

    private BossLevelScript Boss => (BossLevelScript)level;
    private static BossLevel_Stats Stats => BossLevelScript.BossLevel_Stats;
    private static string BestTime => $"{QelString.Get("t5.bestTime")} {Seconds(Stats.bestTimeTrialTime)}";

    public override void SetUp()
    {
        beatT5 = Persistence.IsWorldComplete("T5");
        timeTrialEndFloor = lm.listFreeroam[5].First(static tile => tile.freeroamPosition is { x: 23, y: 1 });
        timerText = MakeLine("Trial Time", -60, 34);
        myBestText = MakeLine("Best Trial Time", -96, 20);
        endingTTText = HudTemplates.WorldText(level.scenery.Transform, "Time");
        Transform result = endingTTText.Transform.Parent!;
        result.LocalPosition = new Vector3(0, ResultHeight, 0);
        Boss.results.Add(result.Object);
        endingTTText.Content = "";
        if (GCS.checkpointNum == 0) Stats.timeTrialTime = BossLevel_Stats.None;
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
        foreach (Text line in (ReadOnlySpan<Text>)[timerText, myBestText])
            if (line.Exists()) line.Object.Destroy();
    }

    public void StartCountingTimeTrial()
    {
        timeTrial = true;
        if (beatT5) ShowBest();
    }

    public void StopCountingTimeTrial()
    {
        if (timeTrial && controller.currentState is not (States.Fail or States.Fail2))
            Boss.sections.JudgeSection(Section, QelC.auto ? 3 : 1, controller.currFloor!.Transform.Position + new Vector3(0, 2, 0));
        timeTrial = false;
    }

    public void RemoveTTText() => timerText.Content = myBestText.Content = "";

    /// <summary>A touch that did not cost the run costs the grade.</summary>
    public void Spoil() => timeTrialFailed |= timeTrial;

    /// <summary>With the results, if the goal was reached on this visit.</summary>
    public void ShowTime()
    {
        if (Stats.timeTrialTime >= BossLevel_Stats.None) return;
        endingTTText.Content = $"{Seconds(Stats.timeTrialTime)}   {BestTime}";
        endingTTText.Color = ColorOf(Stats.timeTrialTime);
    }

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
        if (beatT5) timerText.Content = Seconds(timeTrialTime);
    }

    private void Win()
    {
        int grade = timeTrialFailed ? 1 : timeTrialTime < parTime ? 3 : 2;
        (timerText.Content, timerText.Color) = (Seconds(timeTrialTime), timeTrialFailed ? red : ColorOf(timeTrialTime));
        Boss.sections.JudgeSection(Section, grade, level.camy.Transform.Position with { Z = 0 } + new Vector3(3, 2, 0));
        (timeTrial, timeTrialWon) = (false, true);
        if (!timeTrialFailed)
        {
            Stats.timeTrialTime = timeTrialTime;
            Stats.bestTimeTrialTime = MathF.Min(Stats.bestTimeTrialTime, timeTrialTime);
        }
        ShowBest();
    }

    private void ShowBest()
    {
        if (Stats.bestTimeTrialTime >= BossLevel_Stats.None) return;
        (myBestText.Content, myBestText.Color) = (BestTime, ColorOf(Stats.bestTimeTrialTime));
    }

    private Color ColorOf(float time) => time < parTime ? gold : blue;

    private static string Seconds(float time) => time.ToString("#,0.000", CultureInfo.InvariantCulture);

    private Text MakeLine(string name, float height, float size)
    {
        Transform screen = uiController.txtResults.Transform.Parent!;
        Text line = Widgets.Caption(screen, name, new Vector2(0.5f, 1), new Vector2(0, height), new Vector2(420, 60), size);
        line.Content = "";
        return line;
    }
}
