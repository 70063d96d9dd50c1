namespace Tessaroon;

/// <summary>A tile that forgets how far the story was played, once each time the player steps onto it.</summary>
public sealed class scrClearPemmelStoryProg : QuorBase
{
    public scrFloor floor = null!;
    /// <summary>Says that it is done.</summary>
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
