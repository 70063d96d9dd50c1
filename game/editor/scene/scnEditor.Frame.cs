namespace Tessaroon;

/// <summary>One frame of the editor: keys and mouse while it edits, Escape while it plays.</summary>
[LateOrder(FrameOrders.LateTileMeshes)]
public sealed partial class scnEditor
{
    private const float BackupSeconds = 30, LeastWheel = 0.05f;

    private double backupTimer;

    private static bool IsPauseMenuOpen => controller.pauseMenu.OrNull() is { IsShown: true };

    public override void Update()
    {
        if (!initialized || !scnGame.instance.Exists() || IsPauseMenuOpen) return;
        if (paused) Analytics.editorMakingTime += Time.RealDelta;
        else Analytics.editorPlayingTime += Time.RealDelta;
        scrController.UploadStatsWhenDue();
        UpdateSelectedFloor();
        RefreshPictures();
        if (playMode)
        {
            if (QelInput.cancelPress)
            {
                SwitchToEditMode();
                return;
            }
        }
        BackUpWhenDue();
        HandleWheel();
        if (IsEditingText) selectingFloorID = false;
        if (!paused) return;
        HandleKeyboardActions();
        HandleMouseActions();
        RefreshTiles();
    }

    /// <summary>What the frame's keys, clicks and widgets changed is rebuilt once, before anything is drawn.</summary>
    public override void LateUpdate()
    {
        if (!initialized || !scnGame.instance.Exists()) return;
        Input.TakesCommands = paused;
        if (paused)
        {
            RefreshTiles();
            FollowSelectedTile();
        }
        FitInterface();
        levelEditorCanvas.Enabled = paused && !IsPauseMenuOpen;
        mascotCanvas.Enabled = !IsPauseMenuOpen && !QelC.noHud;
        uiController.canvas.Enabled = playMode;
        topBar.Refresh();
        // The controller, which does this in play, sleeps while the level is edited.
        FloorMesh.UpdateAllRequired();
    }

    public static void DeselectAnyUIObject() => Interface.Selected = null;

    /// <summary>What scrolls there takes the wheel; over buttons in the level it zooms as elsewhere.</summary>
    private static bool IsPointerOverList =>
        Interface.UnderPointer is [.., { } top] && top.Object.GetInParents<ScrollView>() != null;

    private void BackUpWhenDue()
    {
        // On X11 the window library ends the program when a field opens after the input method was started anew. That is mended
        // in its next package.
        bool isAtRisk = DeviceInfo.Platform == Platform.Linux && TextField.IsAnyEdited && !TextField.WasAnyEdited;
        if (Time.RealNow <= backupTimer + BackupSeconds && !isAtRisk) return;
        backupTimer = Time.RealNow;
        SaveBackup();
    }

    private void HandleWheel()
    {
        float wheel = Input.Wheel.Y;
        if (wheel == 0 || IsWindowOpen || IsPointerOverList) return;
        if (!QelInput.holdingControl)
        {
            if (MathF.Abs(wheel) > LeastWheel) ZoomCamera(wheel, anchorAtPointer: !Persistence.editorUseLegacyZoom, instant: false);
        }
        else if (Input.WheelStep > 0) topBar.speedIndicator.MoreSpeed();
        else if (Input.WheelStep < 0) topBar.speedIndicator.LessSpeed();
    }
}
