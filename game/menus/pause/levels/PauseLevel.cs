namespace Tessaroon;

/// <summary>
/// The levels of the current world or pack, as a chain below the buttons, with the world's lanterns after its end. A speed trial
/// shows buttons for the speed instead.
/// </summary>
public sealed partial class PauseLevel : QuorBase
{
    public const float defaultButtonWidth = 19;
    private const float pemmelScale = 1.3f, MoveSeconds = 0.15f;

    /// <summary>The chain that carries the lanterns.</summary>
    public PauseMenuChain pauseMenuChain = null!;
    /// <summary>The area in which a drag can begin.</summary>
    public RectTransform touchTransform = null!;
    /// <summary>Holds the buttons; moving it scrolls the chain.</summary>
    public RectTransform levelsParent = null!;
    public RectTransform levelContainer = null!;
    /// <summary>Position of the selected level.</summary>
    public RectTransform levelPosition = null!;
    /// <summary>Colours of the lanterns: for a complete world, a perfect result and the speed trial.</summary>
    private Color[] lanternsLightsColors = [Palette.Gold, Palette.Mint, Palette.Coral];
    public PauseLevelButton speedTrialButton = null!;
    private RectTransform? leftArrowTransform, rightArrowTransform;
    public List<PauseLevelButton> levels = [];
    /// <summary>The links that carry a lantern, to fade them.</summary>
    public List<InterfaceGroup> lanternsAlpha = [];
    private bool inited;
    /// <summary>Scale of the selected level.</summary>
    private float bossScale = 1.2f;
    /// <summary>Distance from one level to the next, in units of the canvas.</summary>
    private float difference = 25;
    private PauseLevelButton? levelSelected
    {
        get;
        set
        {
            if (field != null) field.IsSelected = false;
            field = value;
            if (value != null) value.IsSelected = true;
        }
    }
    /// <summary>Index of the level that is being played; -1 if there is no chain of levels.</summary>
    private int currentLevelIndex = -1;
    private bool expanded;
    private bool isPemmel;
    private TweenGroup? moveToIndex;

    public PauseLevelButton? currentLevelSelect => levelSelected;
    public bool isExpanded => expanded;
    public bool levelIsPemmel => isPemmel;
    public int levelsNumber => levels.Count;
    private PauseMenu pauseMenu => controller.pauseMenu!;
    private bool speedTrial => GCS.speedTrialMode;

    public void Init()
    {
        bool isPlayed = controller.gameworld || controller.currFloor is { freeroam: true } or { freeroamGenerated: true };
        Object.SetActive(isPlayed && !GCS.practiceMode && !isLevelEditor);
        if (!Object.ActiveSelf) return;
        if (inited)
        {
            if (pauseMenuChain.links.Count > 0) ShowLanterns(readResults!());
            MoveToCurrentIndex(instant: true);
            return;
        }
        inited = true;
        if (isCLSLevel) CustomLevels();
        else Levels();
    }

    public void MoveToSpecificLevel(string currentLevel) =>
        MoveToSpecificIndex(levels.FindIndex(level => level.levelName == currentLevel), instant: false);

    public void MoveToCurrentIndex(bool instant)
    {
        if (currentLevelIndex >= 0) MoveToSpecificIndex(currentLevelIndex, instant);
    }

    public void MoveToSpecificIndex(int index, bool instant)
    {
        if (!inited || levelSelected == null || index < 0 || index >= levels.Count) return;
        moveToIndex?.Complete();
        ScaleLevel(levelSelected, 1, instant: true);
        levelSelected = levels[index];
        moveToIndex = ScrollTo(index, instant);
        moveToIndex.OnComplete(UpdateAlpha);
    }

    /// <summary>
    /// Expands the chain, or collapses it to its last level in a story boss level. The animation is added to the given sequence;
    /// without one, the change is immediate.
    /// </summary>
    public void Switch(TweenGroup? sequence, bool show, bool instant)
    {
        const float seconds = 0.5f, fadeSeconds = 1, collapsedX = -20;
        expanded = show;
        if (!isPemmel || !controller.isbosslevel || speedTrial) return;
        if (sequence == null) (sequence, instant) = (MakeRealTimeGroup(), true);
        float time = instant ? 0 : seconds;
        pauseMenuChain.Object.SetActive(show);
        foreach (PauseLevelButton level in levels)
        {
            // Only the last level stays visible beside the medals.
            float alpha = show ? AlphaOf(level) : level == levels[^1] ? 1 : 0;
            sequence.Insert(0, level.canvasGroup.FadeTo(alpha, instant ? 0 : fadeSeconds));
        }
        // The player may have selected another level in the meantime.
        sequence.InsertCall(instant ? 0 : fadeSeconds, UpdateAlpha);
        var anchor = new Vector2(show ? 0.5f : 0, 0.5f);
        sequence.Insert(0, Tweens.To(() => levelContainer.AnchorMin,
            value => levelContainer.AnchorMin = levelContainer.AnchorMax = value, anchor, time).WithTarget(levelContainer));
        sequence.Insert(0, levelContainer.SlideXTo(show ? 0 : collapsedX, time));
    }

    public void Show(TweenGroup sequence, bool instant) => Switch(sequence, show: true, instant);
    public void Hide(TweenGroup sequence, bool instant) => Switch(sequence, show: false, instant);

    /// <summary>Nudges the arrow on the side to which the speed was changed.</summary>
    public void NudgeArrow(bool next)
    {
        if ((next ? rightArrowTransform : leftArrowTransform) is not { } arrow) return;
        Tweens.Complete(arrow);
        Tweens.Punch(() => arrow.LocalPosition, position => arrow.LocalPosition = position, 0.2f, Vector3.UnitX, swings: 0)
            .OnRealTime().WithTarget(arrow);
    }

    /// <summary>Levels and lanterns fade towards the edges of the screen.</summary>
    private void UpdateAlpha()
    {
        if (levels.Count == 0 || !expanded) return;
        foreach (PauseLevelButton level in levels) level.canvasGroup.Alpha = AlphaOf(level);
        float end = OffsetFromCentre(levels[^1]);
        for (int i = 0; i < lanternsAlpha.Count; i++)
            lanternsAlpha[i].Alpha = 1 - MathF.Min(MathF.Abs(end + 20 + 15 * i) / (Object.RectTransform.Size.X * 0.5f), 1);
    }

    /// <summary>Opacity of a level: levels near the middle are almost opaque.</summary>
    private float AlphaOf(PauseLevelButton level)
    {
        float relativeOffset = OffsetFromCentre(level) / (Object.RectTransform.Size.X / 3.5f);
        return 1 - MathF.Min(relativeOffset * relativeOffset, 1);
    }

    /// <summary>Horizontal offset of a level from the middle of the screen.</summary>
    private float OffsetFromCentre(PauseLevelButton level) => level.rectTransform.AnchoredPosition.X + levelsParent.AnchoredPosition.X;

    private TweenGroup ScrollTo(int index, bool instant)
    {
        TweenGroup move = ScaleLevel(levels[index], bossScale, instant);
        move.Insert(0, levelsParent.SlideXTo(-difference * index, instant ? 0 : MoveSeconds, Ease.OutCirc));
        return move;
    }

    private TweenGroup ScaleLevel(PauseLevelButton level, float scale, bool instant)
    {
        TweenGroup animation = MakeRealTimeGroup();
        float seconds = instant ? 0 : MoveSeconds;
        if (level.background != null) animation.Insert(0, level.background.RectTransform.ScaleTo(scale, seconds, Ease.OutBack));
        if (level.label != null) animation.Insert(0, level.label.RectTransform.ScaleTo(scale, seconds, Ease.OutBack));
        return animation;
    }

    private TweenGroup MakeRealTimeGroup()
    {
        TweenGroup group = Tweens.Group();
        group.OnRealTime().WithTarget(this);
        return group;
    }
}
