using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Measures how late presses arrive with the current sound output. The player presses on every beat of a song. The average of
/// these presses, without outliers, becomes the input offset for all levels with this output.
/// </summary>
public sealed class scrCalibrationPlanet : QuorBase
{
    private const float MusicBpm = 130, FadeSeconds = 0.5f, RingDegPerSecond = 30;
    /// <summary>
    /// Presses are ignored for this long after the song, so that players who are still pressing don't leave the scene.
    /// </summary>
    private const float CooldownAfterSongSeconds = 1;
    private const int MaxAttempts = 3, VibrationMs = 50;

    public static scrCalibrationPlanet? instance;

    /// <summary>In seconds; positive when late.</summary>
    public List<double> listOffsets = [];
    public float radius = 1;
    public double angleRadians;
    public double averageTimeOffset, averageAngleOffset, standardDeviation;
    public float keyCooldown;
    public new scrConductor conductor = null!;
    public PlanetRenderer planet = null!, otherplanet = null!;
    public Transform ring = null!;
    public Camera view = null!;
    public Text txtMessage = null!, txtLastOffset = null!, txtResults = null!;
    public AudioClip? applause;
    public CalibrationDetails details = null!;
    public CalibrationTheme theme = null!;
    public InputType inputType;
    /// <summary>
    /// The step of the scene, which is usually also the number of its message: 0 before the song, 1 while it is playing, 2
    /// finished, 3 and 4 try again, 5 given up.
    /// </summary>
    public int currentMessageNumber;
    public int attempts;
    public bool quitting;

    /// <summary>Outliers differ from the average by more than this, in seconds.</summary>
    private const float OutlierSeconds = 0.2f;
    private const double MaxDeviationSeconds = 0.1, ApplauseDeviationSeconds = 0.015;
    private string shownOutputName = "";

    public override void OnCreate()
    {
        instance = this;
        txtLastOffset.Content = txtResults.Content = "";
        ShowMessage(0);
    }

    public override void Start()
    {
        otherplanet.LoadPlanetColor(isRed: true);
        planet.LoadPlanetColor(isRed: false);
        // Faces and costumes need the camera of a level.
        otherplanet.RemoveCostumeAndFace();
        planet.RemoveCostumeAndFace();
        planet.Destroy(keepRing: false);
        theme.Darken();
        GCS.hasVisitedCalibration = true;
        // Most players come from the pause menu, in which no game pad button counts as a press on the beat.
        QelInput.SetMapping("Gameplay");
        foreach (Text text in (ReadOnlySpan<Text>)[txtMessage, txtLastOffset, txtResults]) QelString.SetLocalizedFont(text);
        scrController.CheckForAudioOutputChange();
        applause = ShippedSounds.Find(nameof(SfxSound.Applause));
        conductor.song.Clip = ShippedSounds.Find("songCalibration");
        conductor.bpm = MusicBpm;
    }

    public override void Update()
    {
        MovePlanet();
        // The player may have connected headphones in this scene.
        if (currentMessageNumber == 0 && scrConductor.currentPreset.ReadableOutputName() != shownOutputName) ShowMessage(0);
        if (keyCooldown > 0) keyCooldown -= Time.RealDelta;
        else if (GetInputTypeForDown() is var input && CountsAsPress(input)) HandlePress(input);
    }

    public override void LateUpdate()
    {
        if (QelInput.WentDown(KeyCode.Q) || QelInput.cancelPress) Quit();
    }

    /// <summary>
    /// Moves the planet to the song as it is heard, without the old input offset, which must not affect the new one.
    /// </summary>
    private void MovePlanet()
    {
        double heardPosition = conductor.songposition_minusi + scrConductor.calibration_i * conductor.song.Pitch;
        if (conductor.crotchetAtStart > 0) angleRadians = heardPosition / conductor.crotchetAtStart * MathF.PI + MathF.PI / 2;
        var direction = new Vector3((float)Math.Sin(angleRadians), (float)Math.Cos(angleRadians), 0);
        planet.Transform.Position = otherplanet.Transform.Position + radius * direction;
        ring.LocalRotation *= Rotations.AboutZDeg(-RingDegPerSecond * Time.RealDelta);
    }

    /// <summary>Whether a press counts: clicks and taps on buttons don't.</summary>
    private static bool CountsAsPress(InputType input) => input switch
    {
        InputType.Keyboard or InputType.Joystick => true,
        InputType.Mouse or InputType.Touch => !Interface.IsPointerTaken,
        _ => false,
    };

    private void HandlePress(InputType input)
    {
        switch (currentMessageNumber)
        {
            case 0:
                StartMeasurement();
                break;
            case 1:
                inputType = inputType == InputType.None || inputType == input ? input : InputType.Mixed;
                PutDataPoint();
                break;
            case 3 or 4:
                CleanSlate();
                break;
            default:
                if (currentMessageNumber == 5) scrConductor.UpdateCurrentAudioOutput();
                Quit();
                break;
        }
    }

    public InputType GetInputTypeForDown()
    {
        if (Input.Touches.Count > 0)
            return Input.Touches.Any(static touch => touch.Phase == TouchPhase.Began) ? InputType.Touch : InputType.None;
        if (QelInput.WentDown(KeyCode.Space)) return InputType.Keyboard;
        if (QelInput.WentDown(KeyCode.Mouse0)) return InputType.Mouse;
        // Without a key or mouse button, a press comes from a game pad.
        if (!Input.AnyWentDown) return QelInput.mainPress ? InputType.Joystick : InputType.None;
        KeyCode key = Input.Pressed.Min();
        return key < KeyCode.Mouse0 ? InputType.Keyboard : key < KeyCode.JoystickButton0 ? InputType.Mouse : InputType.Joystick;
    }

    /// <summary>Returns to the scene that the player came from.</summary>
    public void Quit()
    {
        if (quitting) return;
        quitting = true;
        Tweens.KillAll();
        string scene = GCS.lastVisitedScene.Length > 0 ? GCS.lastVisitedScene : GCNS.sceneLevelSelect;
        LoadScene(GCS.webVersion && GCS.lastVisitedScene.Length == 0 ? "scnIntro" : scene);
    }

    public void QuitButton() => Quit();

    private void StartMeasurement()
    {
        ShowMessage(1);
        theme.Darken();
        conductor.StartMusic(PostSong);
        planet.Revive();
        planet.Transform.ScaleXY(0.5f * theme.PlanetScale);
        planet.Transform.ScaleTo(theme.PlanetScale, FadeSeconds).OnRealTime();
    }

    private void CleanSlate()
    {
        listOffsets = [];
        inputType = InputType.None;
        txtLastOffset.Content = txtResults.Content = "";
        averageAngleOffset = averageTimeOffset = 0;
        foreach (SceneObject marker in World.FindObjectsWithTag(scrCalibrax.Tag)) marker.Destroy();
        details.ShowDetailsTab(false);
        StartMeasurement();
    }

    private void ShowMessage(int number)
    {
        currentMessageNumber = number;
        shownOutputName = scrConductor.currentPreset.ReadableOutputName();
        // Don't ask for more presses if there were enough, but with too many outliers.
        int text = number == 4 && listOffsets.Count >= MinPresses ? 3 : number;
        txtMessage.Content = QelString.Get($"calibration.{text}", ("output", $"<b>{shownOutputName}</b>"));
        if (number is 3 or 4) txtMessage.Content += "\n" + QelString.Get("status.pressToRetry");
    }

    private static int MaxOutliers => isMobile ? 3 : 5;
    private static int MinPresses => isMobile ? 7 : 10;

    /// <summary>
    /// How late a press is, in seconds, if the planet is at the given angle. On the beat, it is exactly to the right or to the
    /// left.
    /// </summary>
    public static double GetOffset(double anglerad, double bpm)
    {
        const float half = MathF.PI / 2;
        double x = anglerad % MathF.Tau;
        // Presses come late rather than early, on phones nearly always.
        float start = isMobile ? half : half / 2;
        if (x < start) x += half;
        else if (x > start + MathF.PI) x -= 3 * half;
        else if (x > start && x < start + MathF.PI) x -= half;
        return 60 / bpm * x / MathF.PI;
    }

    /// <summary>
    /// Removes outliers, unless there are too many, and checks whether the remaining presses are enough and consistent.
    /// </summary>
    public Feedback CheckConsistency()
    {
        if (listOffsets.Count == 0) return Feedback.Sparse;
        double average = averageTimeOffset;
        if (listOffsets.Count(IsOutlier) > MaxOutliers) return Feedback.Sparse;
        listOffsets.RemoveAll(new Predicate<double>(IsOutlier));
        if (listOffsets.Count == 0) return Feedback.Sparse;
        averageTimeOffset = listOffsets.Average();
        standardDeviation = Math.Sqrt(listOffsets.Average(offset => Math.Pow(offset - averageTimeOffset, 2)));
        if (listOffsets.Count < MinPresses) return Feedback.Sparse;
        return standardDeviation > MaxDeviationSeconds ? Feedback.Inconsistent : Feedback.OK;

        bool IsOutlier(double offset) => Math.Abs(offset - average) > OutlierSeconds;
    }

    private static Rank RankOf(double deviationSeconds) => deviationSeconds switch
    {
        < 0.010 => Rank.S,
        < 0.015 => Rank.A,
        < 0.020 => Rank.B,
        < 0.025 => Rank.C,
        _ => Rank.D,
    };

    /// <summary>Called when the song has ended.</summary>
    public void PostSong()
    {
        theme.Lighten();
        planet.Destroy(keepRing: false);
        txtLastOffset.Content = "";
        Feedback feedback = CheckConsistency();
        if (feedback == Feedback.OK) SaveAndShowResults();
        else
        {
            attempts++;
            ShowMessage(attempts >= MaxAttempts ? 5 : feedback == Feedback.Sparse ? 4 : 3);
        }
        keyCooldown = CooldownAfterSongSeconds;
    }

    private void PutDataPoint()
    {
        if (GCS.d_vibrate) GameServices.Instance.Vibrate(VibrationMs);
        CalibrationTemplate.AddPressMarker(planet.Transform.Position);
        double offset = GetOffset(angleRadians, conductor.bpm);
        listOffsets.Add(offset);
        txtLastOffset.Content = FormatAsMs(offset) + QelString.Get("editor.unit.ms");
        float sum = 0;
        foreach (double each in listOffsets) sum += (float)each;
        averageTimeOffset = sum / listOffsets.Count;
        averageAngleOffset = averageTimeOffset / (60 / conductor.bpm) * MathF.PI;
    }

    private void SaveAndShowResults()
    {
        if (standardDeviation < ApplauseDeviationSeconds && applause != null) conductor.song.PlayOneShot(applause);
        Rank rank = RankOf(standardDeviation);
        KeyValueStore.SetInt("maxcalibrationrank", (int)rank);
        scrConductor.currentPreset.inputOffset = (int)MathF.Round((float)(averageTimeOffset * 1000));
        scrConductor.currentPreset.confident = true;
        scrConductor.SaveCurrentPreset();
        Persistence.Save(instant: true);
        ShowMessage(2);
        string offset = FormatAsMs(averageTimeOffset);
        txtResults.Content = $"{QelString.Get("calibration.offset")} <b>{offset}{QelString.Get("editor.unit.ms")}</b>\n"
            + $"{QelString.Get("calibration.skill")} <b>{rank}</b>\n"
            + $"<size=20><color=#5A5F80>{QelString.Get($"calibration.rank{rank}")}</color></size>";
        details.Show(offset, (standardDeviation * 1000).ToString("0.000", CultureInfo.InvariantCulture), inputType);
        details.ShowDetailsTab(true);
    }

    /// <summary>Returns a whole number, because one with a fraction could become "-0".</summary>
    private static string FormatAsMs(double seconds) => ((int)Math.Round(seconds * 1000)).ToString(CultureInfo.InvariantCulture);

    /// <summary>The device that the player presses with; Mixed if there were several.</summary>
    public enum InputType { None, Keyboard, Mouse, Joystick, Touch, Mixed }
    public enum Feedback { OK, Inconsistent, Sparse }
    public enum Rank { E, D, C, B, A, S }
}
