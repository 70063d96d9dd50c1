/*
 * Slides the level's name out once play begins and back after the landing. levelNameTextPresent
 * becomes false when the name leaves and stays so, which tells DedezodSplat and OnDestroy that
 * lvlnameAnchorPos holds a saved position.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Moves the level's name away to make room for the captions, and back at the end, when Dedezod has landed.</summary>
public sealed class LevelName : FairPiece
{
    private const float HiddenY = 200, ReturnOffsetY = 13;

    public bool levelNameTextPresent = true;
    public Vector2 lvlnameAnchorPos;

    private RectTransform lvlname => uiController.txtLevelName.RectTransform;

    public override void RegisterActions() => mb(1051, DedezodSplat, -1);

    public override void Update()
    {
        if (levelNameTextPresent && songBeat > 0 && controller.currentState == States.PlayerControl) LevelNameTextAway();
    }

    public override void OnDestroy()
    {
        // Restores the exact position even after the name has returned, because DedezodSplat puts
        // it 13 units higher.
        if (!levelNameTextPresent && uiController.OrNull() != null) lvlname.AnchoredPosition = lvlnameAnchorPos;
    }

    public void LevelNameTextAway()
    {
        levelNameTextPresent = false;
        // Must be read before the slide starts to change it.
        lvlnameAnchorPos = lvlname.AnchoredPosition;
        lvlname.SlideYTo(HiddenY, 1, Ease.InBack).WithTarget(lvlname);
    }

    public void DedezodSplat()
    {
        if (GCS.practiceMode || HasRunFailed) return;
        fair.race.Land();
        if (levelNameTextPresent) return;
        Tweens.Kill(lvlname);
        lvlname.SlideYTo(lvlnameAnchorPos.Y + ReturnOffsetY, 1, Ease.OutBack);
    }
}
