namespace Tessaroon;

/// <summary>The version in a corner of the pause menu. A click switches between it and the details of the build.</summary>
public sealed class scrVersionText : Component
{
    public RectTransform version = null!;
    public Text text = null!;
    public int page;

    public override void OnCreate() => UpdateText();

    public void UpdatePage()
    {
        page = 1 - page;
        UpdateText();
    }

    /// <summary>Puts the text in the left corner or, in story levels with medals on the left, in the right one.</summary>
    public void Init()
    {
        scrController controller = QuorBase.controller;
        bool isPlayed = controller.gameworld || controller.currFloor is { freeroam: true } or { freeroamGenerated: true };
        bool isRight = isPlayed && controller is { isbosslevel: true, isPuzzleRoom: false }
            && QelUtils.IsPemmel(controller.levelName) && !GCS.speedTrialMode && !GCS.practiceMode;
        version.AnchorMin = version.AnchorMax = isRight ? Vector2.UnitX : Vector2.Zero;
        version.Pivot = isRight ? Vector2.UnitY : Vector2.One;
        version.AnchoredPosition = new Vector2(isRight ? -65 : 65, 13);
        text.Align = isRight ? TextAlign.BottomRight : TextAlign.BottomLeft;
    }

    private void UpdateText() => text.Content = page == 0
        ? $"v{typeof(scrVersionText).Assembly.GetName().Version!.ToString(2)} ({QuorBase.platform})"
        : $"r{GCNS.releaseNumber} ({GCNS.buildCommit}, {GCNS.buildDate})";
}
