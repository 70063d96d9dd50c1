namespace Tessaroon;

/// <summary>
/// Measures how late the player's presses arrive on this sound output: he presses on every beat of a song, and what is left when
/// slips are taken out becomes the offset by which all levels judge. On the planet that shows the beat.
/// </summary>
public sealed partial class scrCalibrationPlanet : QuorBase
{
    /// <summary>What the player presses with in one run.</summary>
    public enum InputType { None, Keyboard, Mouse, Joystick, Touch, Mixed }
    public enum Feedback { OK, Inconsistent, Sparse }
    public enum Rank { E, D, C, B, A, S }

    private const float MusicBpm = 130, FadeSeconds = 0.5f, RingDegPerSecond = 30;
    /// <summary>Somebody who still presses does not leave by that.</summary>
    private const float SecondsWithoutPresses = 1;
    private const int MostAttempts = 3, VibrationMs = 50;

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
    public CalibrationLook look = null!;
    public InputType inputType;
    /// <summary>The step of the scene: 0 before the song, 1 while it plays, 2 done, 3 and 4 again, 5 given up.</summary>
    public int currentMessageNumber;
    public int attempts;
    public bool quitting;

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
        // Faces and costumes look at the camera of a level.
        otherplanet.Undress();
        planet.Undress();
        planet.Destroy(keepRing: false);
        look.Darken();
        GCS.hasVisitedCalibration = true;
        // The pause menu, from which most players come, has no beat presses.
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
        if (keyCooldown > 0) keyCooldown -= Time.RealDelta;
        else if (GetInputTypeForDown() is var input && Acts(input)) TakePress(input);
    }

    public override void LateUpdate()
    {
        if (QelInput.WentDown(KeyCode.Q) || QelInput.cancelPress) Quit();
    }

    /// <summary>Behind the song as it is heard: the old offset must not count into the new one.</summary>
    private void MovePlanet()
    {
        double heard = conductor.songposition_minusi + scrConductor.calibration_i * conductor.song.Pitch;
        if (conductor.crotchetAtStart > 0) angleRadians = heard / conductor.crotchetAtStart * MathF.PI + MathF.PI / 2;
        var way = new Vector3((float)Math.Sin(angleRadians), (float)Math.Cos(angleRadians), 0);
        planet.Transform.Position = otherplanet.Transform.Position + radius * way;
        ring.LocalRotation *= Rotations.AboutZDeg(-RingDegPerSecond * Time.RealDelta);
    }

    /// <summary>A click may be meant for a button.</summary>
    private static bool Acts(InputType input) => input switch
    {
        InputType.Keyboard or InputType.Joystick => true,
        InputType.Mouse or InputType.Touch => !Interface.IsPointerOver,
        _ => false,
    };

    private void TakePress(InputType input)
    {
        switch (currentMessageNumber)
        {
            case 0:
                StartRun();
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
        // Beat presses come from keys, mouse or game pads.
        if (!Input.IsAnyDown) return QelInput.mainPress ? InputType.Joystick : InputType.None;
        KeyCode key = Input.Pressed.Min();
        return key < KeyCode.Mouse0 ? InputType.Keyboard : key < KeyCode.JoystickButton0 ? InputType.Mouse : InputType.Joystick;
    }

    /// <summary>Leaves for where the player came from.</summary>
    public void Quit()
    {
        if (quitting) return;
        quitting = true;
        Tweens.KillAll();
        string scene = GCS.lastVisitedScene.Length > 0 ? GCS.lastVisitedScene : GCNS.sceneLevelSelect;
        LoadScene(GCS.webVersion && GCS.lastVisitedScene.Length == 0 ? "scnIntro" : scene);
    }

    public void QuitButton() => Quit();

    private void StartRun()
    {
        ShowMessage(1);
        look.Darken();
        conductor.StartMusic(PostSong);
        planet.Revive();
        planet.Transform.ScaleXY(0.5f * look.PlanetScale);
        planet.Transform.ScaleTo(look.PlanetScale, FadeSeconds).OnRealTime();
    }

    private void CleanSlate()
    {
        listOffsets = [];
        inputType = InputType.None;
        txtLastOffset.Content = txtResults.Content = "";
        averageAngleOffset = averageTimeOffset = 0;
        foreach (SceneObject mark in World.FindObjectsWithTag(scrCalibrax.Tag)) mark.Destroy();
        details.ShowDetailsTab(false);
        StartRun();
    }

    private void ShowMessage(int number)
    {
        currentMessageNumber = number;
        string output = $"<b>{scrConductor.currentPreset.ReadableOutputName()}</b>";
        txtMessage.Content = QelString.Get($"calibration.{number}", ("output", output));
        if (number is 3 or 4) txtMessage.Content += "\n" + QelString.Get("status.pressToRetry");
    }
}
