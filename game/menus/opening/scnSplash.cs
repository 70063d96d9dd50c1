namespace Tessaroon;

/// <summary>The first scene: says what must be said and decides where the player begins.</summary>
public sealed class scnSplash : QuorBase
{
    public Text? healthGameAdvice;
    /// <summary>In seconds.</summary>
    public float healthGameAdviceDuration = 3;

    public override void Start()
    {
        if (Enabled) GoToMenu();
    }

    /// <summary>
    /// Wireless headphones are so late that the player calibrates first, once a run. Of other outputs that we do not know the map
    /// says so.
    /// </summary>
    public void GoToMenu()
    {
        printe("Go to Menu");
        CalibrationPreset preset = scrConductor.currentPreset;
        if (preset.confident || preset.outputType != AudioOutputType.Bluetooth || !Scenes.IsRegistered(GCNS.sceneCalibration))
        {
            printe("Go to Level Select");
            scnLevelSelect.offersCalibration = !preset.confident;
            GoToLevelSelect();
            return;
        }
        printe("Go to Calibration");
        scrConductor.currentPreset.confident = true;
        GoToCalibration();
    }

    /// <summary>In place of going on at once, where the law asks for the advice.</summary>
    public void ShowHealthGameAdvice()
    {
        Enabled = false;
        Text advice = healthGameAdvice!;
        advice.Object.SetActive(true);
        advice.Color = ClearWhite;
        Tweens.Group()
            .Wait(1)
            .Append(Tweens.To(() => advice.Color, color => advice.Color = color, Color.White, 0.5f))
            .Wait(healthGameAdviceDuration)
            .Append(Tweens.To(() => advice.Color, color => advice.Color = color, ClearWhite, 0.5f))
            .Call(GoToMenu)
            .OnRealTime();
    }
}
