namespace Tessaroon;

// What happens in each of the three scenes, and how it ends.
public sealed partial class Cutscene1
{
    private const int Pleased = 1, Stern = 2;
    private const float MoveSeconds = 0.5f, CameraSeconds = 0.5f, RiseHeight = 1;
    /// <summary>Volume of the song while somebody speaks in the first two scenes. In the third, it is silent.</summary>
    private const float SongWhileTalking = 0.25f;
    private const int SixthWorld = 5;

    [Part] private SceneObject cameraFocus = null!;
    /// <summary>Shown behind Dedezod while he arrives.</summary>
    [Part] private SceneObject speedLines = null!;
    /// <summary>The height of each figure once it has risen.</summary>
    private readonly Dictionary<Vorivi_Sprite, float> heights = [];
    private bool shouldLeave;

    /// <summary>The planets arrive, and the Overseer enters them in his book as two lamps.</summary>
    public void Scene1()
    {
        Persistence.ReachStory(1);
        runnables["OnComplete"] = FinishCutscene1;
        runnables["NameEntryOn"] = DisplayNameEntry;
        runnables["NameEntryOff"] = RemoveNameEntry;
        Begin(Stern, SongWhileTalking);
        AddLines("1.", 9);
        shouldLeave = !Persistence.IsWorldComplete(SixthWorld);
        if (shouldLeave) AddLines("1.b.", 5);
        else AddLines("1.a.", 3);
        StartScene();
    }

    /// <summary>The Overseer sends for a guide, and Dedezod arrives before the sentence ends.</summary>
    public void Scene2()
    {
        Persistence.ReachStory(2);
        runnables["OnComplete"] = FinishCutscene2;
        runnables["Dedezod2On"] = Dedezod2On;
        runnables["Dedezod2On2"] = Dedezod2On2;
        runnables["Dedezod2Off"] = Dedezod2Off;
        Begin(Pleased, SongWhileTalking);
        AddLines("2.", 18);
        curSwitch = 0;
        charaSwitch = new() { [4] = 1, [5] = 0, [12] = 1, [13] = 0, [14] = 1, [15] = 0 };
    }

    /// <summary>The planets have left the path, so the Overseer lets their world fall apart.</summary>
    public void Scene3()
    {
        Persistence.ReachStory(3);
        runnables["DestroyWorld"] = DestroyWorld;
        runnables["Dedezod2On"] = Dedezod2On2;
        runnables["Dedezod2Off"] = Dedezod2Off;
        runnables["OnComplete"] = ToMenu2;
        Begin(Stern, 0);
        AddLines("3.", 10);
    }

    public void Dedezod2On() => EnterDedezod(1);

    /// <summary>In the second scene, Dedezod returns from the wall, where he has noticed that he went the wrong way.</summary>
    public void Dedezod2On2() => EnterDedezod(-1);

    public void Dedezod2Off()
    {
        CompleteMoves();
        MoveAside(overseer, 2, Ease.OutCubic);
        MoveAside(dedezod, 2, Ease.InOutCubic);
        CharFadeOut(dedezod, MoveSeconds, 0);
    }

    private void Begin(int mood, float songVolume)
    {
        controller.isCutscene = true;
        controller.MoveCameraToObject(cameraFocus, CameraSeconds, Ease.Linear, 0);
        SetSongVolume(songVolume);
        overseer.SetState(mood);
        CharFadeIn(overseer, MoveSeconds, 0);
        CompleteMoves();
        Rise(overseer, Ease.OutCubic);
    }

    private void AddLines(string key, int count)
    {
        for (int i = 1; i <= count; i++) dialog.Add(QelString.Get($"zephraneStory.{key}{i}"));
    }

    /// <summary>Stops a running fade first, because two scenes may begin at once.</summary>
    private static void SetSongVolume(float volume)
    {
        Tweens.Kill(conductor.song);
        conductor.song.FadeTo(volume, CameraSeconds);
    }

    private void FinishCutscene1()
    {
        SetSongVolume(1);
        Leave(overseer);
        if (isMobile)
        {
            neContainer.Object.SetActive(false);
            hub.GoToMobileMenu();
            return;
        }
        ReturnToPlayer();
        SkewNameEntry();
    }

    private void FinishCutscene2()
    {
        SetSongVolume(1);
        CompleteMoves();
        Leave(overseer);
        Leave(dedezod);
        if (isMobile) hub.GoToMobileMenu(Third);
        else ReturnToPlayer();
    }

    private static void ToMenu2()
    {
        GCS.sceneToLoad = GCNS.scenePemmelMenu2;
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }

    private void ReturnToPlayer()
    {
        const float seconds = 1;
        controller.MoveCameraToPlayer(seconds, Ease.InOutCubic, 0);
        OpenGates(MoveSeconds);
        ShowWhatIsOpen(seconds);
    }

    private void EnterDedezod(float aside)
    {
        CompleteMoves();
        MoveAside(overseer, -2, Ease.InOutCubic);
        CharFadeIn(dedezod, MoveSeconds, 0);
        Transform place = dedezod.Transform;
        place.LocalMoveXY(place.LocalPosition.X + aside, heights[dedezod] - RiseHeight);
        Rise(dedezod, Ease.InOutCubic);
        speedLines.SetActive(true);
        Tweens.Call(MoveSeconds, () => speedLines.SetActive(false)).WithTarget(this);
    }

    private void Leave(Vorivi_Sprite figure)
    {
        CharFadeOut(figure, MoveSeconds, 0);
        figure.Transform.MoveLocalYTo(heights[figure] - RiseHeight, MoveSeconds, Ease.InCubic);
    }

    private void Rise(Vorivi_Sprite figure, Ease ease) =>
        figure.Transform.MoveLocalYTo(heights[figure], MoveSeconds, ease);

    private static void MoveAside(Vorivi_Sprite figure, float way, Ease ease) =>
        figure.Transform.MoveLocalXTo(way, MoveSeconds, ease).Relative();

    private void CompleteMoves()
    {
        foreach (Vorivi_Sprite figure in characters) Tweens.Complete(figure.Transform);
    }
}
