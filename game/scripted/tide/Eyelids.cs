namespace Tessaroon;

/// <summary>
/// Eyelids that fall over four beats, a little lower each time, and spring open again. They are behind the path, so players can
/// always see it.
/// </summary>
public sealed class Eyelids : StoryPiece
{
    [Part] private SceneObject lidUpper = null!, lidLower = null!;

    public override void RegisterActions()
    {
        mu(193, EndingUpdate, 225);
        mb(221, MoveFinalText, -1);
    }

    /// <summary>
    /// Removes the lids after a win with reduced effects or in practice mode. Otherwise, <see cref="EndingTwist"/> does it.
    /// </summary>
    public override void Update()
    {
        if ((lowVfx || GCS.practiceMode) && controller.currentState == States.Won) Hide();
    }

    public void EndingUpdate()
    {
        SetShown(true);
        float beat = (float)songBeat, eperc = 0.8f - (225 - beat) / 64, progress = (beat - 193) * 0.25f % 1;
        float height = 10 - 10 * eperc * MathF.Pow(progress, 3);
        lidUpper.Transform.LocalPosition = new Vector3(0, height, 0);
        lidLower.Transform.LocalPosition = new Vector3(0, -height, 0);
    }

    public void MoveFinalText()
    {
        foreach ((Text? text, float y) in ((Text?, float)[])[(controller.txtCongrats, 160), (controller.txtAllStrictClear, 212)])
            if (text.Exists()) text.Transform.LocalPosition = text.Transform.LocalPosition with { Y = y };
    }

    public void Hide() => SetShown(false);

    private void SetShown(bool isShown)
    {
        lidUpper.SetActive(isShown);
        lidLower.SetActive(isShown);
    }
}
