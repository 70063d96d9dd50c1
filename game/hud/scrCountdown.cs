namespace Tessaroon;

/// <summary>
/// Writes the large text in the middle: "Get ready", a number on each tick, "Go". Later tiles may count down again.
/// </summary>
public sealed class scrCountdown : QuorBase
{
    /// <summary>Ticks that a long frame has missed by more than this are skipped.</summary>
    private const double MaxTickDelaySeconds = 1;
    /// <summary>How much higher the text usually is during play, to be clear of judgement words above the planets.</summary>
    private const float ExtraHeightInPlay = 60;
    /// <summary>One and a half lines of the title. A title with a second line would touch the raised countdown.</summary>
    private const float LongTitleHeight = 61;
    /// <summary>How far the planets reach from their tile, in units of the world.</summary>
    private const float PlanetsRadius = 1.5f;
    private static readonly string[] digits = Enumerable.Range(0, 33).Select(static number => number.ToString()).ToArray();

    public Text text = null!;
    /// <summary>Remaining seconds of the "Go" text, in real time.</summary>
    public float timeGoTween;

    private string getReadyText = "", goText = "";
    private Vector2 unscaledPosition;
    /// <summary>Whether the current countdown during play is below the planets, which is decided at its first number.</summary>
    private bool isBelowPlanets;
    private Vector2 defaultPosition => unscaledPosition * uiController.CanvasHeightRatio;
    private Vector2 positionBelowPlanets => defaultPosition with { Y = -defaultPosition.Y };

    public override void OnCreate()
    {
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        text.Content = "";
        unscaledPosition = text.RectTransform.AnchoredPosition;
    }

    public void ShowGetReady()
    {
        getReadyText = QelString.Get(
            GCS.practiceMode ? "status.practiceMode" : GCS.speedTrialMode ? "levelSelect.SpeedTrial" : "status.getReady");
        goText = QelString.Get("status.go");
        text.Content = getReadyText;
        text.RectTransform.AnchoredPosition = defaultPosition;
        SetPlateNeeded(GCS.checkpointNum != 0);
        if (GCS.checkpointNum != 0) AvoidPath();
        else if (controller.gameworld && WillCoverPlanets()) SetPlateNeeded(TryMoveBelowPlanets());
        controller.goShown = false;
    }

    public void ShowOverload()
    {
        CancelGo();
        PositionForPlay();
        text.Content = QelString.Get("status.overload");
    }

    public void CancelGo()
    {
        text.Content = "";
        text.RectTransform.AnchoredPosition = defaultPosition;
        SetPlateNeeded(false);
    }

    public override void Update()
    {
        if (!conductor.Exists() || !controller.Exists() || isLevelSelect || isCLS) return;
        double now = conductor.dspTime - scrConductor.calibration_i;
        UpdateExtraCountdown(now);
        if (editor.Exists() && editor.inStrictlyEditingMode) return;
        if (!controller.goShown && controller.currentState is States.PlayerControl or States.Countdown or States.Checkpoint)
            UpdateStartCountdown(now);
        if (timeGoTween <= 0) return;
        timeGoTween -= Time.RealDelta;
        if (timeGoTween <= 0) CancelGo();
    }

    private void UpdateExtraCountdown(double now)
    {
        if (!customLevel.Exists() && controller.currentState != States.PlayerControl) return;
        // After a fail, the remaining ticks are silent, and their numbers would cover the result.
        if (controller.currentState is States.Fail or States.Fail2) return;
        if (!controller.goShown && !conductor.fastTakeoff) return;
        if (controller.curCountdown >= conductor.extraTicksCountdown.Count) return;
        scrConductor.ExtraTickData tick = conductor.extraTicksCountdown[controller.curCountdown];
        if (tick.time >= now) return;
        bool isFirst = controller.curCountdown == 0 || conductor.extraTicksCountdown[controller.curCountdown - 1].count <= 0;
        if (isFirst) isBelowPlanets = false;
        controller.curCountdown++;
        if (now >= tick.time + MaxTickDelaySeconds)
        {
            // Remove the last number, which the skipped "Go" would have replaced. An earlier "Go" disappears by itself.
            if (tick.count <= 0 && timeGoTween <= 0) CancelGo();
            return;
        }
        PositionForPlay();
        if (isBelowPlanets) text.RectTransform.AnchoredPosition = positionBelowPlanets;
        if (tick.count > 0) ShowNumber(tick.count);
        else ShowGo(conductor.crotchetAtStart / tick.speed / conductor.song.Pitch);
        if (isFirst && tick.count > 0) isBelowPlanets = WillCoverPlanets() && TryMoveBelowPlanets();
    }

    private void UpdateStartCountdown(double now)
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
        else text.Content = getReadyText;
    }

    private void ShowGo(double seconds)
    {
        text.Content = goText;
        timeGoTween = (float)seconds;
    }

    private void PositionForPlay()
    {
        bool isLower = uiController.levelHint.IsVisibleAtDefaultPosition || IsBelowLongTitle();
        text.RectTransform.AnchoredPosition = isLower ? defaultPosition
            : defaultPosition with { Y = defaultPosition.Y + ExtraHeightInPlay * uiController.CanvasHeightRatio };
        SetPlateNeeded(true);
    }

    /// <summary>
    /// Whether the raised text would touch a long title. Only titles that the level has changed count: others are dimmed during
    /// play and may be covered.
    /// </summary>
    private static bool IsBelowLongTitle()
    {
        Text title = uiController.txtLevelName;
        (Vector2 lower, Vector2 upper) = title.TextBounds;
        return title.Get<scrHUDText>()!.isChangedByLevel && upper.Y - lower.Y > LongTitleHeight;
    }

    /// <summary>
    /// For starts in the middle of a level: if the text covers the path and there is room below the planets, moves it there, so
    /// that the next tiles are readable during the countdown.
    /// </summary>
    private void AvoidPath()
    {
        text.RectTransform.AnchoredPosition = defaultPosition;
        if (controller.gameworld && CoversPath()) TryMoveBelowPlanets();
    }

    /// <returns>False if the path runs there too; the text then stays where it is.</returns>
    private bool TryMoveBelowPlanets()
    {
        Vector2 previousPosition = text.RectTransform.AnchoredPosition;
        text.RectTransform.AnchoredPosition = positionBelowPlanets;
        if (!CoversPath()) return true;
        text.RectTransform.AnchoredPosition = previousPosition;
        return false;
    }

    private bool CoversPath() => TextOverlap.CoversPath(text, controller, includesHitTexts: false);

    /// <summary>Whether the planets will circle behind the text once the camera has come to rest.</summary>
    private bool WillCoverPlanets()
    {
        scrCamera camy = controller.camy;
        Camera camera = camy.camobj;
        Vector3 remainingCameraMove = camy.topos + camy.offset + camy.holdOffset - camy.pos;
        float pivot = camera.WorldToScreen(controller.chosenPlanet.Transform.Position - remainingCameraMove).Y / camera.SizeInPixels.Y;
        float lowerEdge = text.RectTransform.ToWorld(new Vector3(text.TextBounds.Min, 0)).Y / Window.Height;
        return pivot + PlanetsRadius / (2 * camera.Size) > lowerEdge;
    }

    /// <summary>Switches the dark plate behind the text. At the start of a level, there is usually nothing behind it.</summary>
    private void SetPlateNeeded(bool isNeeded) => Get<scrHUDText>()!.plate!.isNeeded = isNeeded;

    private void ShowNumber(int number) => text.Content = number < digits.Length ? digits[number] : number.ToString();
}
