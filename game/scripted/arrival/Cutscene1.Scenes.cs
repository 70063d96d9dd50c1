namespace Tessaroon;

// What happens in each of the three scenes, and how it ends.
public sealed partial class Cutscene1
{
    private const int PleasedPose = 1, SternPose = 2;
    private const float MoveSeconds = 0.5f, CameraSeconds = 0.5f, RiseHeight = 1;
    /// <summary>Volume of the song while somebody speaks in the first two scenes. In the third, it is silent.</summary>
    private const float TalkingSongVolume = 0.25f;
    private const int SixthWorldIndex = 5;

    [Part] private SceneObject cameraFocus = null!;
    /// <summary>Shown behind Dedezod while he arrives.</summary>
    [Part] private SceneObject speedLines = null!;
    /// <summary>The height of each figure once it has risen.</summary>
    private readonly Dictionary<Vorivi_Sprite, float> risenY = [];
    private bool shouldLeave;

    /// <summary>The planets arrive, and the Overseer enters them in his book as two lamps.</summary>
    private void Scene1()
    {
        Persistence.AdvanceStoryTo(1);
        runnables["OnComplete"] = FinishCutscene1;
        runnables["NameEntryOn"] = DisplayNameEntry;
        runnables["NameEntryOff"] = RemoveNameEntry;
        BeginScene(SternPose, TalkingSongVolume);
        AddLines("1.", 9);
        shouldLeave = !Persistence.IsWorldComplete(SixthWorldIndex);
        if (shouldLeave) AddLines("1.b.", 5);
        else AddLines("1.a.", 3);
        StartScene();
    }

    /// <summary>The Overseer sends for a guide, and Dedezod arrives before the sentence ends.</summary>
    private void Scene2()
    {
        Persistence.AdvanceStoryTo(2);
        runnables["OnComplete"] = FinishCutscene2;
        runnables["Dedezod2On"] = Dedezod2On;
        runnables["Dedezod2On2"] = Dedezod2On2;
        runnables["Dedezod2Off"] = Dedezod2Off;
        BeginScene(PleasedPose, TalkingSongVolume);
        AddLines("2.", 18);
        curSwitch = 0;
        charaSwitch = new() { [4] = 1, [5] = 0, [12] = 1, [13] = 0, [14] = 1, [15] = 0 };
    }

    /// <summary>The planets have left the path, so the Overseer lets their world fall apart.</summary>
    private void Scene3()
    {
        Persistence.AdvanceStoryTo(3);
        runnables["DestroyWorld"] = DestroyWorld;
        runnables["Dedezod2On"] = Dedezod2On2;
        runnables["Dedezod2Off"] = Dedezod2Off;
        runnables["OnComplete"] = ToMenu2;
        BeginScene(SternPose, 0);
        AddLines("3.", 10);
    }

    private void Dedezod2On() => EnterDedezod(1);

    /// <summary>In the second scene, Dedezod returns from the wall, where he has noticed that he went the wrong way.</summary>
    private void Dedezod2On2() => EnterDedezod(-1);

    private void Dedezod2Off()
    {
        CompleteMoves();
        MoveAside(overseer, 2, Ease.OutCubic);
        MoveAside(dedezod, 2, Ease.InOutCubic);
        CharFadeOut(dedezod, MoveSeconds, 0);
    }

    private void BeginScene(int pose, float songVolume)
    {
        controller.isCutscene = true;
        controller.MoveCameraToObject(cameraFocus, CameraSeconds, Ease.Linear, 0);
        SetSongVolume(songVolume);
        overseer.SetState(pose);
        CharFadeIn(overseer, MoveSeconds, 0);
        CompleteMoves();
        Rise(overseer, Ease.OutCubic);
    }

    private void AddLines(string keyPrefix, int count)
    {
        for (int i = 1; i <= count; i++) dialog.Add(QelString.Get($"zephraneStory.{keyPrefix}{i}"));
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
        Exit(overseer);
        if (isMobile)
        {
            neContainer.Object.SetActive(false);
            hub.GoToMobileMenu();
            return;
        }
        ReturnCameraAndOpenWorlds();
        SkewNameEntry();
    }

    private void FinishCutscene2()
    {
        SetSongVolume(1);
        CompleteMoves();
        Exit(overseer);
        Exit(dedezod);
        if (isMobile) hub.GoToMobileMenu(ThirdWorld);
        else ReturnCameraAndOpenWorlds();
    }

    private static void ToMenu2()
    {
        GCS.sceneToLoad = GCNS.scenePemmelMenu2;
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }

    private void ReturnCameraAndOpenWorlds()
    {
        const float seconds = 1;
        controller.MoveCameraToPlayer(seconds, Ease.InOutCubic, 0);
        OpenEntrances(MoveSeconds);
        ShowUnlockedWorlds(seconds);
    }

    private void EnterDedezod(float offsetX)
    {
        CompleteMoves();
        MoveAside(overseer, -2, Ease.InOutCubic);
        CharFadeIn(dedezod, MoveSeconds, 0);
        Transform transform = dedezod.Transform;
        transform.LocalMoveXY(transform.LocalPosition.X + offsetX, risenY[dedezod] - RiseHeight);
        Rise(dedezod, Ease.InOutCubic);
        speedLines.SetActive(true);
        Tweens.Call(MoveSeconds, () => speedLines.SetActive(false)).WithTarget(this);
    }

    private void Exit(Vorivi_Sprite figure)
    {
        CharFadeOut(figure, MoveSeconds, 0);
        figure.Transform.MoveLocalYTo(risenY[figure] - RiseHeight, MoveSeconds, Ease.InCubic);
    }

    private void Rise(Vorivi_Sprite figure, Ease ease) =>
        figure.Transform.MoveLocalYTo(risenY[figure], MoveSeconds, ease);

    private static void MoveAside(Vorivi_Sprite figure, float distance, Ease ease) =>
        figure.Transform.MoveLocalXTo(distance, MoveSeconds, ease).Relative();

    private void CompleteMoves()
    {
        foreach (Vorivi_Sprite figure in characters) Tweens.Complete(figure.Transform);
    }
}
