namespace Tessaroon;

/// <summary>
/// The medals that the player has won in the sections of a story boss level. They are collapsed to one medal on the left, or
/// expanded to a row in which the player can choose a section to start from.
/// </summary>
public sealed class PauseMedals : QuorBase
{
    private const float MoveSeconds = 0.5f, ArcHeight = 100, MarkerOffsetY = 13;
    private const int MaxFullSizeMedals = 10;

    /// <summary>The medal of the current section, shown while the row is collapsed.</summary>
    public Image currentMedal = null!;
    public Button currentMedalClick = null!;
    /// <summary>Position to which the medals move when the row collapses.</summary>
    public RectTransform hidePosition = null!;
    /// <summary>Index of the medal that has the focus.</summary>
    public int medalIndex;
    public RectTransform medalsContainer = null!;
    public RectTransform medalSelect = null!;
    /// <summary>The best grade of each section; 0 for one that was never finished.</summary>
    public int[] displayedMedals = [];
    /// <summary>Positions of the medals in the expanded row, relative to <see cref="medalsContainer"/>.</summary>
    public Vector3[] originalPositions = [];
    public List<MenuMedal> medals = [];
    /// <summary>Horizontal and vertical distance from one medal to the next, in units of the canvas.</summary>
    public float medalScale = 16;
    /// <summary>The section in which the player paused.</summary>
    public int curSection;
    /// <summary>Whether a chosen section is about to start.</summary>
    public bool transition;
    public bool init, inited;

    public RectTransform currentMedalTransform => medals[medalIndex].Object.RectTransform;
    public PauseLevelButton currentMedalButton => medals[medalIndex].Get<PauseLevelButton>()!;
    public int medalsLength => displayedMedals.Length;
    public bool isExpanded => medalsContainer.Object.ActiveSelf;
    public PauseMenu pauseMenu => controller.pauseMenu!;
    /// <summary>Whether the last level of a story world is being played, which has sections.</summary>
    public static bool IsStoryBoss =>
        QelUtils.IsPemmel(controller.levelName) && controller is { isPuzzleRoom: false, isbosslevel: true };

    public bool SectionIsUnlocked(int id) => displayedMedals[id] != 0;

    public void Init()
    {
        bool isFreeroam = controller.currFloor is { freeroam: true } or { freeroamGenerated: true };
        bool isShown = (controller.gameworld || isFreeroam) && IsStoryBoss && !GCS.speedTrialMode && !GCS.practiceMode
            && PemmelBGScript.instance.Exists() && GCS.pauseMedalStatsCurrent is { Count: > 0 };
        Object.SetActive(isShown);
        if (!isShown) return;
        if (!inited) currentMedalClick.Clicked += () => pauseMenu.ShowMedals(false, true, true);
        inited = true;
        displayedMedals = PemmelBGScript.SaveMedals(scrController.currentWorldString!, [.. GCS.pauseMedalStatsCurrent!]);
        UpdateCurrentSection();
        init = true;
        medalIndex = curSection;
        Scale();
        MakeMedals();
    }

    public override void Update()
    {
        if (!init) return;
        Scale();
        if (medals.Count > 0) PlaceMarker();
    }

    public void Show(TweenGroup sequence, bool instant)
    {
        float seconds = instant || isExpanded ? 0 : MoveSeconds;
        medalIndex = curSection;
        medalsContainer.Object.SetActive(true);
        currentMedal.Object.SetActive(false);
        for (int i = 0; i < medals.Count; i++) MoveInArc(sequence, medals[i], medalsContainer.ToWorld(originalPositions[i]), seconds);
        sequence.InsertCall(seconds, () => medalSelect.Object.SetActive(true));
    }

    public void Hide(TweenGroup sequence, bool instant)
    {
        medalIndex = curSection;
        medalSelect.Object.SetActive(false);
        currentMedal.Transform.Position = hidePosition.Position;
        currentMedalTransform.SiblingIndex = medalsContainer.Children.Count - 1;
        float seconds = instant ? 0 : MoveSeconds;
        foreach (MenuMedal medal in medals) MoveInArc(sequence, medal, hidePosition.Position, seconds);
        sequence.InsertCall(seconds, () =>
        {
            medalsContainer.Object.SetActive(false);
            currentMedal.Object.SetActive(true);
        });
    }

    public void OnClick(int id)
    {
        if (transition || !SectionIsUnlocked(id)) return;
        transition = true;
        WarpToSection(id);
    }

    /// <summary>
    /// Restarts the level just before the tile to which a section's medal leads, on a tile where a planet can stand.
    /// </summary>
    public void WarpToSection(int id)
    {
        int tile = Math.Max(GCS.pauseMedalFloors![id] - 1, 0);
        while (tile > 0 && lm.listFloors[tile] is { midSpin: true } or { freeroam: true }) tile--;
        // Only a jump ahead skips tiles. When going back, keep just the judgements before the new start, so that no tile counts
        // twice. This also works for sections without a checkpoint.
        if (tile > controller.currentSeqID) scrMistakesManager.hasSkippedTiles = true;
        else if (tile != GCS.checkpointNum) controller.mistakesManager.MarkCheckpoint(tile - controller.currentSeqID);
        GCS.checkpointNum = tile;
        Persistence.DeleteSavedProgress(scrController.currentWorldString);
        controller.Restart(fromBeginning: false);
    }

    private void UpdateCurrentSection()
    {
        if (controller.currFloor.OrNull() is not { } floor || GCS.pauseMedalFloors is not { } starts) return;
        for (int i = 0; i < Math.Min(starts.Count, displayedMedals.Length) && starts[i] - 1 <= floor.seqID; i++) curSection = i;
    }

    private void MakeMedals()
    {
        foreach (MenuMedal old in medals) old.Object.Destroy();
        medals = [];
        medalsContainer.Object.SetActive(true);
        int count = displayedMedals.Length;
        originalPositions = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            var position = new Vector2(i - count * 0.5f + 0.5f, i % 2 == 0 ? 0.5f : -0.5f);
            MenuMedal medal = MedalTemplate.AddMedal(medalsContainer, position * medalScale);
            medal.id = i;
            medal.SetState(displayedMedals[i]);
            medal.TintBack(i == curSection ? Color.White : Color.Black);
            originalPositions[i] = medal.Transform.LocalPosition;
            medals.Add(medal);
        }
        if (count == 0) return;
        currentMedal.Sprite = medals[curSection].medalFront.Sprite;
        PlaceMarker();
    }

    /// <summary>The marker isn't part of the row, so it has to follow when the row is scaled.</summary>
    private void PlaceMarker()
    {
        medalSelect.Position = medalsContainer.ToWorld(originalPositions[curSection]);
        medalSelect.AnchoredPosition += new Vector2(0, MarkerOffsetY);
    }

    private void Scale()
    {
        const float minFullSizeAspect = 1.77f, reducedScale = 0.8f;
        medalsContainer.ScaleXY(Window.Aspect < minFullSizeAspect ? MathF.Sqrt(Window.Aspect / minFullSizeAspect) : 1);
        Transform.ScaleXY(displayedMedals.Length > MaxFullSizeMedals ? reducedScale : 1);
    }

    /// <summary>Moves a medal in an arc, or immediately if the duration is 0.</summary>
    private static void MoveInArc(TweenGroup sequence, MenuMedal medal, Vector3 to, float seconds)
    {
        Vector3 from = medal.Transform.Position, top = (from + to) / 2 + ArcHeight * Vector3.UnitY;
        if (seconds <= 0) sequence.InsertCall(0, () => medal.Transform.Position = to);
        else sequence.Insert(0, medal.Transform.MoveAlong([top, to], seconds));
    }
}
