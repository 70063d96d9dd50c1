namespace Tessaroon;

// The end of the story: the Overseer has never seen the sun.
public sealed partial class Cutscene8
{
    private const int BeforeEnding = 6, Lines = 15;
    private const float MoveSeconds = 0.5f, CameraSeconds = 1, BobHeight = 0.08f, Depth = 1, Away = 9999;
    /// <summary>How far the credits step aside, in units of their board.</summary>
    private const float CreditsWay = 1200;

    /// <summary>Lands here who wants to hear the end.</summary>
    public scrFloor? triggerFloor;
    /// <summary>The ending has begun in this visit.</summary>
    public bool triggered;
    /// <summary>The credits with their paper, on desktops.</summary>
    public List<Transform> credits = [];
    [Part] private SceneObject scene8Marker = null!, guests = null!;
    private Vector3 charStartPos;
    private float charAdd = -Depth;

    private Vorivi_Sprite overseer => characters[0];

    public void PlayCutscene()
    {
        // A crack scene of the same visit leaves all three switched off.
        displayBox = canSkip = canAdvance = true;
        scene_ended = false;
        controller.isCutscene = true;
        if (isMobile) mobileMenu!.Enable(enable: false, instant: false);
        else controller.MoveCameraToObject(scene8Marker, CameraSeconds, Ease.Linear, 0);
        hub.exitText.OrNull()?.Object.SetActive(false);
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        for (int i = 1; i <= Lines; i++) dialog.Add(QelString.Get($"zephraneStory.4.{i}"));
        StartScene();
    }

    /// <summary>The credits step aside for him.</summary>
    public void Scene2()
    {
        uiController.txtPressToStart.RectTransform.TranslateY(Away);
        Persistence.ReachStory(BeforeEnding + 1);
        guests.SetActive(true);
        CharFadeIn(overseer, MoveSeconds, 0);
        MoveSpeaker(0, Ease.OutCubic);
        SlideCredits(CreditsWay);
    }

    /// <summary>He sinks behind the hill: that is him lying down.</summary>
    public void FinishCutscene()
    {
        uiController.txtPressToStart.RectTransform.TranslateY(-Away);
        CharFadeOut(overseer, MoveSeconds, 0);
        MoveSpeaker(-Depth, Ease.InCubic);
        hub.exitText.OrNull()?.Object.SetActive(true);
        if (isMobile)
        {
            ReturnToScreens();
            return;
        }
        controller.MoveCameraToPlayer(CameraSeconds, Ease.Linear, 0);
        SlideCredits(-CreditsWay);
        Tweens.Call(CameraSeconds, () => guests.SetActive(false)).WithTarget(this);
    }

    private bool HasArrived() =>
        isMobile ? mobileMenu!.selectedScreenIndex == 1 && originalMap != null
            : triggerFloor.Exists() && hub.chosenplanet.currfloor == triggerFloor;

    private void HideSpeaker()
    {
        overseer.SetState(0);
        overseer.render.Enabled = false;
        overseer.materialColor = new Color(1, 1, 1, 0);
        charStartPos = overseer.Transform.LocalPosition;
    }

    private void FloatSpeaker()
    {
        float bob = BobHeight * (float)Math.Sin(Math.PI / 2 * Time.Now);
        overseer.Transform.LocalPosition = charStartPos + new Vector3(0, charAdd + bob, 0);
    }

    private void MoveSpeaker(float height, Ease ease)
    {
        Tweens.Kill(this);
        Tweens.To(() => charAdd, value => charAdd = value, height, MoveSeconds).WithEase(ease).WithTarget(this);
    }

    private void SlideCredits(float way)
    {
        foreach (Transform part in credits)
        {
            Tweens.Complete(part);
            part.MoveXTo(way * MapWriting.WorldUnitsPerTextUnit, CameraSeconds, Ease.Linear).Relative();
        }
    }
}
