namespace Tessaroon;

/// <summary>The controller's share of a frame, in every state.</summary>
public partial class scrController
{
    public override void Update()
    {
        moving = false;
        if (isLevelSelect || isCLS) RideMovingTile();
        ReadTypedCodes();
        if (QelInput.cancelPress && !paused && !isLevelEditor) Cancel();
        else if (Input.HasLostPad && (gameworld || currFloor is { freeroamGenerated: true }) && !paused && !isLevelEditor)
            TogglePauseGame();
        ShowPauseButton();
        UpdateBooth();
        ToggleDeathSounds();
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

    private void RideMovingTile()
    {
        if (currFloor.OrNull() is not { Object.Tag: "MovingFloor" } floor) return;
        moving = floor.Get<scrMenuMovingFloor>() is { moving: true };
        if (moving) chosenPlanet.Transform.Position = floor.Transform.Position;
        // In the browser whoever stands there may open a panel, which then has the keys; its gems end their rides themselves.
        if (moving || !isCLS) responsive = !moving;
    }

    /// <summary>Without a keyboard there is no other way to the menu. Phones have it always, talks hear clicks anywhere.</summary>
    private void ShowPauseButton()
    {
        if (isMobile || uiController.OrNull()?.pauseButton.OrNull() is not { } button) return;
        button.Object.SetActive(Input.IsByPointerAlone && !isLevelEditor && !isCutscene);
    }

    /// <summary>Closes what is open in the browser; elsewhere it pauses.</summary>
    private void Cancel()
    {
        if (isCLS && cls.optionsPanels.justHidPanels) return;
        if (isCLS && cls.lastFrameSearchModeAvailable == Time.Frame) cls.ToggleSearchMode(false);
        else if (!isMobile || MobileMenuController.instance.OrNull() is not { pauseIsPossible: false }) TogglePauseGame();
    }
}
