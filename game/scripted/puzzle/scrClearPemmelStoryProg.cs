namespace Tessaroon;

/// <summary>Resets the progress of the story each time the player steps onto its tile.</summary>
public sealed class scrClearPemmelStoryProg : QuorBase
{
    public scrFloor floor = null!;
    /// <summary>Shown while the player is on the tile, to confirm the reset.</summary>
    public SceneObject? doneText;
    public bool active = true;

    public static void SetStoryProgTo5() => Persistence.pemmelStoryProgress = 5;
    public static void SetStoryProgTo7() => Persistence.pemmelStoryProgress = 7;

    public override void Update()
    {
        bool isHere = controller.currFloor == floor;
        if (isHere != active) return;
        active = !isHere;
        doneText.OrNull()?.SetActive(isHere);
        if (isHere) Persistence.ResetPemmelStoryProgress();
    }
}
