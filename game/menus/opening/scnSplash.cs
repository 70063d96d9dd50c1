namespace Tessaroon;

/// <summary>The first scene: decides whether the player starts in the menu or in the calibration.</summary>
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
    /// Opens the menu or, if the sound output is an unknown Bluetooth device, the calibration, because such devices have a long
    /// delay. For other unknown outputs, the map suggests it.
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

    /// <summary>Shows the health advice that some countries require, and then calls <see cref="GoToMenu"/>.</summary>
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
