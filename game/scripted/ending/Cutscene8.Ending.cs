namespace Tessaroon;

// The end of the story: the Overseer has never seen the sun.
public sealed partial class Cutscene8
{
    private const int BeforeEnding = 6, Lines = 15;
    private const float CameraSeconds = 1;
    /// <summary>How far the credits step aside, in units of their board.</summary>
    private const float CreditsWay = 1200;

    /// <summary>Lands here who wants to hear the end.</summary>
    public scrFloor? triggerFloor;
    /// <summary>The ending has begun in this visit.</summary>
    public bool triggered;
    /// <summary>The credits with their paper, on desktops.</summary>
    public List<Transform> credits = [];
    [Part] private SceneObject scene8Marker = null!, guests = null!;

    public void PlayCutscene()
    {
        // A crack scene of the same visit leaves all three switched off.
        displayBox = canSkip = canAdvance = true;
        scene_ended = false;
        controller.isCutscene = true;
        if (isMobile) mobileMenu!.Enable(enable: false, instant: false);
        else controller.MoveCameraToObject(scene8Marker, CameraSeconds, Ease.Linear, 0);
        hub.exitText.OrNull()?.Object.SetActive(false);
        hub.toEnding.OrNull()?.FadeOut(CameraSeconds);
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        for (int i = 1; i <= Lines; i++) dialog.Add(QelString.Get($"zephraneStory.4.{i}"));
        StartScene();
    }

    /// <summary>The credits step aside for him.</summary>
    public void Scene2()
    {
        Persistence.ReachStory(BeforeEnding + 1);
        guests.SetActive(true);
        Rise();
        SlideCredits(CreditsWay);
    }

    /// <summary>He sinks behind the hill: that is him lying down.</summary>
    public void FinishCutscene()
    {
        Sink();
        hub.exitText.OrNull()?.Object.SetActive(true);
        Tweens.Call(CameraSeconds, () => guests.SetActive(false)).WithTarget(this);
        if (isMobile)
        {
            ReturnToScreens();
            return;
        }
        controller.MoveCameraToPlayer(CameraSeconds, Ease.Linear, 0);
        SlideCredits(-CreditsWay);
    }

    private bool HasArrived() =>
        isMobile ? mobileMenu!.selectedScreenIndex == 1 && originalMap != null
            : triggerFloor.Exists() && hub.chosenplanet.currfloor == triggerFloor;

    private void SlideCredits(float way)
    {
        foreach (Transform part in credits)
        {
            Tweens.Complete(part);
            part.MoveXTo(way * MapWriting.WorldUnitsPerTextUnit, CameraSeconds, Ease.Linear).Relative();
        }
    }
}
