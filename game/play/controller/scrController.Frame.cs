namespace Tessaroon;

/// <summary>What the controller does in each frame, in every state.</summary>
public partial class scrController
{
    public override void Update()
    {
        moving = false;
        if (isLevelSelect || isCLS) FollowMovingTile();
        HandleCheatCodes();
        if (QelInput.cancelPress && !paused && !isLevelEditor) Cancel();
        else if (Input.HasLostPad && (gameworld || currFloor is { freeroamGenerated: true }) && !paused && !isLevelEditor)
            TogglePauseGame();
        UpdatePauseButton();
        UpdateBoothMode();
        HandleDeathSoundKeys();
        if (currFloor.OrNull() is { } floor && floor.seqID > currentFloorID)
        {
            currentFloorID = floor.seqID;
            level?.Hit(currentFloorID);
        }
        DebugUpdate();
        AnalyticsUpdate();
        UpdateState();
    }

    public override void LateUpdate()
    {
        UpdateListenerVolume();
        if (uiController.OrNull()?.mutedImage.OrNull() is { } muted) muted.Enabled = volume == 0;
        FloorMesh.UpdateAllRequired();
    }

    private void FollowMovingTile()
    {
        if (currFloor.OrNull() is not { Object.Tag: "MovingFloor" } floor) return;
        moving = floor.Get<scrMenuMovingFloor>() is { moving: true };
        if (moving) chosenPlanet.Transform.Position = floor.Transform.Position;
        // Don't unlock presses in the level browser, where an open panel may have locked them. The browser's moving tiles unlock
        // them after a ride, unless a panel is open.
        if (moving || !isCLS) responsive = !moving;
    }

    /// <summary>
    /// Shows the pause button if there seems to be no keyboard. Cutscenes don't show it, because clicks continue them. On phones,
    /// other code shows and hides it.
    /// </summary>
    private void UpdatePauseButton()
    {
        if (isMobile || uiController.OrNull()?.pauseButton.OrNull() is not { } button) return;
        button.Object.SetActive(Input.HasOnlyUsedPointer && !isLevelEditor && !isCutscene);
    }

    /// <summary>Pauses, unless the key closes something in the level browser or the phone menu prevents it.</summary>
    private void Cancel()
    {
        if (isCLS && cls.optionsPanels.justHidPanels) return;
        if (isCLS && cls.lastFrameSearchModeAvailable == Time.Frame) cls.ToggleSearchMode(false);
        else if (!isMobile || MobileMenuController.instance.OrNull() is not { pauseIsPossible: false }) TogglePauseGame();
    }
}
