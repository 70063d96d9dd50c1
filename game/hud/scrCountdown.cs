namespace Tessaroon;

/// <summary>
/// Writes the large text in the middle: "Get ready", a number on each tick, "Go". Later tiles may count down again.
/// </summary>
public sealed class scrCountdown : QuorBase
{
    /// <summary>Ticks that a long frame has missed by more than this are skipped.</summary>
    private const double LatestTickSeconds = 1;
    /// <summary>How much higher the text usually is during play, to be clear of judgement words above the planets.</summary>
    private const float HigherInPlay = 60;
    /// <summary>One and a half lines of the title. A title with a second line would touch the raised countdown.</summary>
    private const float LongTitleHeight = 61;
    /// <summary>How far the planets reach from their tile, in units of the world.</summary>
    private const float PlanetsReach = 1.5f;
    private static readonly string[] digits = Enumerable.Range(0, 33).Select(static number => number.ToString()).ToArray();

    public Text text = null!;
    /// <summary>Remaining seconds of the "Go" text, in real time.</summary>
    public float timeGoTween;

    private string getReady = "", go = "";
    private Vector2 usualPlace;
    /// <summary>Whether the current countdown during play is below the planets, which is decided at its first number.</summary>
    private bool standsBelowPlanets;
    private Vector2 place => usualPlace * uiController.Stretch;
    private Vector2 placeBelowPlanets => place with { Y = -place.Y };

    public override void OnCreate()
    {
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        text.Content = "";
        usualPlace = text.RectTransform.AnchoredPosition;
    }

    public void ShowGetReady()
    {
        getReady = QelString.Get(
            GCS.practiceMode ? "status.practiceMode" : GCS.speedTrialMode ? "levelSelect.SpeedTrial" : "status.getReady");
        go = QelString.Get("status.go");
        text.Content = getReady;
        text.RectTransform.AnchoredPosition = place;
        NeedPlate(GCS.checkpointNum != 0);
        if (GCS.checkpointNum != 0) StandClearOfRoad();
        else if (controller.gameworld && IsOverPlanets()) NeedPlate(StandBelowPlanets());
        controller.goShown = false;
    }

    public void ShowOverload()
    {
        CancelGo();
        StandClearOfWords();
        text.Content = QelString.Get("status.overload");
    }

    public void CancelGo()
    {
        text.Content = "";
        text.RectTransform.AnchoredPosition = place;
        NeedPlate(false);
    }

    public override void Update()
    {
        if (!conductor.Exists() || !controller.Exists() || isLevelSelect || isCLS) return;
        double now = conductor.dspTime - scrConductor.calibration_i;
        CountExtraTicks(now);
        if (editor.Exists() && editor.inStrictlyEditingMode) return;
        if (!controller.goShown && controller.currentState is States.PlayerControl or States.Countdown or States.Checkpoint)
            CountIn(now);
        if (timeGoTween <= 0) return;
        timeGoTween -= Time.RealDelta;
        if (timeGoTween <= 0) CancelGo();
    }

    private void CountExtraTicks(double now)
    {
        if (!customLevel.Exists() && controller.currentState != States.PlayerControl) return;
        // After a fail, the remaining ticks are silent, and their numbers would cover the result.
        if (controller.currentState is States.Fail or States.Fail2) return;
        if (!controller.goShown && !conductor.fastTakeoff) return;
        if (controller.curCountdown >= conductor.extraTicksCountdown.Count) return;
        scrConductor.ExtraTickData tick = conductor.extraTicksCountdown[controller.curCountdown];
        if (tick.time >= now) return;
        bool isFirst = controller.curCountdown == 0 || conductor.extraTicksCountdown[controller.curCountdown - 1].count <= 0;
        if (isFirst) standsBelowPlanets = false;
        controller.curCountdown++;
        if (now >= tick.time + LatestTickSeconds)
        {
            // Remove the last number, which the skipped "Go" would have replaced. An earlier "Go" disappears by itself.
            if (tick.count <= 0 && timeGoTween <= 0) CancelGo();
            return;
        }
        StandClearOfWords();
        if (standsBelowPlanets) text.RectTransform.AnchoredPosition = placeBelowPlanets;
        if (tick.count > 0) ShowNumber(tick.count);
        else ShowGo(conductor.crotchetAtStart / tick.speed / conductor.song.Pitch);
        if (isFirst && tick.count > 0) standsBelowPlanets = IsOverPlanets() && StandBelowPlanets();
    }

    private void CountIn(double now)
    {
        int last = conductor.countdownTicks - 1;
        if (conductor.fastTakeoff || now > conductor.GetCountdownTime(last))
        {
            ShowGo(conductor.crotchetAtStart);
            controller.goShown = true;
            return;
        }
        int tick = last - 1;
        while (tick >= 0 && now <= conductor.GetCountdownTime(tick)) tick--;
        if (tick >= 0) ShowNumber(last - tick);
        else text.Content = getReady;
    }

    private void ShowGo(double seconds)
    {
        text.Content = go;
        timeGoTween = (float)seconds;
    }

    private void StandClearOfWords()
    {
        bool isLower = uiController.levelHint.StandsAbove || IsBelowLongTitle();
        text.RectTransform.AnchoredPosition = isLower ? place : place with { Y = place.Y + HigherInPlay * uiController.Stretch };
        NeedPlate(true);
    }

    /// <summary>
    /// Whether the raised text would touch a long title. Only titles that the level has changed count: others are dimmed during
    /// play and may be covered.
    /// </summary>
    private static bool IsBelowLongTitle()
    {
        Text title = uiController.txtLevelName;
        (Vector2 lower, Vector2 upper) = title.LetterBounds;
        return title.Get<scrHUDText>()!.isWrittenByLevel && upper.Y - lower.Y > LongTitleHeight;
    }

    /// <summary>
    /// For starts in the middle of a level: if the text covers the path and there is room below the planets, moves it there, so
    /// that the next tiles are readable during the countdown.
    /// </summary>
    private void StandClearOfRoad()
    {
        text.RectTransform.AnchoredPosition = place;
        if (controller.gameworld && IsOverRoad()) StandBelowPlanets();
    }

    /// <returns>False if the path runs there too; the text then stays where it is.</returns>
    private bool StandBelowPlanets()
    {
        Vector2 above = text.RectTransform.AnchoredPosition;
        text.RectTransform.AnchoredPosition = placeBelowPlanets;
        if (!IsOverRoad()) return true;
        text.RectTransform.AnchoredPosition = above;
        return false;
    }

    private bool IsOverRoad() => RoadBehindText.IsThere(text, controller, hasWords: false);

    /// <summary>Whether the planets will circle behind the text once the camera has come to rest.</summary>
    private bool IsOverPlanets()
    {
        scrCamera camy = controller.camy;
        Camera camera = camy.camobj;
        Vector3 wayToRest = camy.topos + camy.offset + camy.holdOffset - camy.pos;
        float pivot = camera.WorldToScreen(controller.chosenPlanet.Transform.Position - wayToRest).Y / camera.PixelSize.Y;
        float lowerEdge = text.RectTransform.ToWorld(new Vector3(text.LetterBounds.Min, 0)).Y / Window.Height;
        return pivot + PlanetsReach / (2 * camera.Size) > lowerEdge;
    }

    /// <summary>Switches the dark plate behind the text. At the start of a level, there is usually nothing behind it.</summary>
    private void NeedPlate(bool isNeeded) => Get<scrHUDText>()!.plate!.isNeeded = isNeeded;

    private void ShowNumber(int number) => text.Content = number < digits.Length ? digits[number] : number.ToString();
}
