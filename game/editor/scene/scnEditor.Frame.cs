namespace Tessaroon;

/// <summary>
/// Runs a frame of the editor: handles keys and mouse while editing, and Escape and the mouse wheel during play.
/// </summary>
[LateOrder(FrameOrders.LateTileMeshes)]
public sealed partial class scnEditor
{
    private const float BackupIntervalSeconds = 30;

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
        if (IsUIHandlingKeys) selectingFloorID = false;
        if (!paused) return;
        HandleKeyboardActions();
        HandleMouseActions();
        RefreshTiles();
    }

    /// <summary>Rebuilds tiles that keys, clicks and panels have changed, before the frame is drawn.</summary>
    public override void LateUpdate()
    {
        if (!initialized || !scnGame.instance.Exists()) return;
        Input.KeysAreCommands = paused;
        if (paused)
        {
            RefreshTiles();
            MoveButtonsToSelectedTile();
        }
        FitInterfaceToWindow();
        levelEditorCanvas.Enabled = paused && !IsPauseMenuOpen;
        mascotCanvas.Enabled = !IsPauseMenuOpen && !QelC.noHud;
        uiController.canvas.Enabled = playMode;
        topBar.UpdatePlayButton();
        // Update the meshes of changed tiles. While a level is edited, the controller, which usually does this, is disabled.
        FloorMesh.UpdateAllRequired();
    }

    public static void DeselectAnyUIObject() => Interface.Selected = null;

    /// <summary>
    /// Whether the pointer is over a list, which the wheel scrolls. Over buttons in the level, the wheel zooms.
    /// </summary>
    private static bool IsPointerOverScrollView =>
        Interface.UnderPointer is [.., { } top] && top.Object.GetInParents<ScrollView>() != null;

    private void BackUpWhenDue()
    {
        // Back up when a text field opens: on X11, the window library ends the program at that moment if the input method was
        // restarted. The next version of its package fixes this.
        bool isAtRisk = DeviceInfo.Platform == Platform.Linux && TextField.IsAnyEditing && !TextField.WasEditingAtFrameStart;
        if (Time.RealNow <= backupTimer + BackupIntervalSeconds && !isAtRisk) return;
        backupTimer = Time.RealNow;
        if (isAtRisk) SaveBackup();
        else if (backupWrite.IsCompleted) StartRoutine(SaveBackupCo());
    }

    private void HandleWheel()
    {
        float wheel = Input.Wheel.Y;
        if (wheel == 0 || IsWindowOpen || IsPointerOverScrollView) return;
        if (!QelInput.holdingControl) ZoomCamera(wheel, anchorAtPointer: !Persistence.editorUseLegacyZoom, instant: false);
        else if (Input.WheelStep > 0) topBar.speedIndicator.MoreSpeed();
        else if (Input.WheelStep < 0) topBar.speedIndicator.LessSpeed();
    }
}
