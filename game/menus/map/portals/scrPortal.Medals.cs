/*
 * Creates, counts and animates the medals on a story world's portal, and locks extra worlds that
 * ask for medals. UpdateMedals prepares the medals at scale zero, and DoMedalsAnimation makes them
 * pop up. TakeTurns advances timeDisplayed and calls SwitchBetwenPemmelStats when showingMedals no
 * longer fits the present half of the turn. Until the layout has generated medals, the list is
 * empty and the animations have nothing to move.
 */
namespace Tessaroon;

/// <summary>Story worlds give a medal for each of their sections. It takes turns with the other results.</summary>
public sealed partial class scrPortal
{
    private const int BestMedal = 3;
    /// <summary>
    /// Medals overlap as they appear: the fifth starts after 4 * 0.025 = 0.1 seconds and is done at
    /// 0.2.
    /// </summary>
    private const float TurnSeconds = 10, SwitchSeconds = 0.5f, MedalSeconds = 0.1f, NextMedalSeconds = 0.025f;

    public MedalLayout? medalLayout;
    /// <summary>The results of a story world.</summary>
    public SceneObject? pemmelStats;
    public Text? medalCount;
    /// <summary>What a world still asks for that opens by medals.</summary>
    public SceneObject? pemmelLock;
    public Text? medalRequirementWorld, medalRequirementCount;
    /// <summary>Seconds into the present turn.</summary>
    public float timeDisplayed;
    public bool showingMedals;
    public Tween? statsTransition, medalsFade, medalsAppear;

    private IReadOnlyList<Vorivi_Medal> Medals => medalLayout.OrNull()?.medals ?? [];

    public void ShowMedals(bool show, bool fade)
    {
        if (Medals.Count == 0) return;
        showingMedals = show;
        statsText.Object.SetActive(!show);
        // The start of the other results' half. PrepareMedals sets its own time after calling
        // this.
        timeDisplayed = TurnSeconds / 2;
        if (medalCount.Exists())
        {
            if (show) medalCount.Object.SetActive(true);
            Tweens.Kill(medalCount);
            medalCount.FadeTo(show ? 1 : 0, fade ? 0.25f : 0).StartNow();
        }
        DoMedalsAnimation(show);
    }

    public void UpdateMedals()
    {
        if (!medalLayout.Exists() || !QelUtils.IsPemmel(world) || locked || neverPlayed) return;
        // Generated only once; later calls reuse the medals and just update them.
        if (Medals.Count == 0) medalLayout.Generate(Data.medalCount);
        int[] won = Persistence.GetMedalsForDLCLevel(world);
        for (int i = 0; i < Medals.Count; i++)
        {
            // The saved results can be shorter than the row. Medals beyond them are not given a
            // result.
            if (i < won.Length) Medals[i].Show(won[i]);
            Medals[i].Transform.LocalScale = Vector3.Zero;
        }
        if (!medalCount.Exists()) return;
        // Only counts as many results as there are medals, so the first number can't exceed the
        // total.
        medalCount.Content = QelString.Get("levelSelect.pemmelWorldStats",
            ("current", won.Take(Medals.Count).Count(static medal => medal == BestMedal)), ("total", Medals.Count));
        QelString.SetLocalizedFont(medalCount);
    }

    public void SwitchBetwenPemmelStats(bool showPemmelStats)
    {
        // Set at once, not after the fade, because TakeTurns compares it and would otherwise
        // restart the switch on each call.
        showingMedals = showPemmelStats;
        statsTransition?.Kill();
        TweenGroup change = Tweens.Group();
        if (!showPemmelStats) DoMedalsAnimation(false);
        // Half a second out, the swap while nothing is visible, then half a second in. Medals
        // shrink during the fade out, but only pop up from the swap on.
        change.Append(Fade(0)).Call(Swap).Append(Fade(1));
        statsTransition = change.WithTarget(this);

        Tween Fade(float alpha) => stats.FadeTo(alpha, SwitchSeconds, Ease.Linear);
        void Swap()
        {
            statsText.Object.SetActive(!showPemmelStats);
            medalCount.OrNull()?.Object.SetActive(showPemmelStats);
            if (showPemmelStats) DoMedalsAnimation(true);
        }
    }

    /// <summary>One after the other.</summary>
    public Tween DoMedalsAnimation(bool show)
    {
        medalsAppear?.Kill();
        TweenGroup all = Tweens.Group();
        for (int i = 0; i < Medals.Count; i++)
        {
            Transform medal = Medals[i].Transform;
            // An interrupted animation may have left any size. Hiding starts from that size
            // instead.
            if (show) medal.LocalScale = Vector3.Zero;
            all.Insert(i * NextMedalSeconds, medal.ScaleTo(show ? 1 : 0, MedalSeconds, show ? Ease.OutBack : Ease.InBack));
        }
        return medalsAppear = all.WithTarget(this);
    }

    private void PrepareMedals(bool show, float seconds)
    {
        // A fade out that is still running would go on lowering the opacity that is restored
        // below.
        medalsFade?.Kill();
        statsTransition?.Kill();
        if (show)
            foreach (Vorivi_Medal medal in Medals)
            {
                medal.SetAlpha(1);
                medal.Transform.LocalScale = Vector3.Zero;
            }
        else
        {
            TweenGroup fade = Tweens.Group();
            foreach (Vorivi_Medal medal in Medals) fade.Join(medal.FadeTo(0, seconds));
            medalsFade = fade.WithTarget(this);
        }
        // On phones, ExpandPortalMobile calls ShowMedals itself.
        if (!show || isMobile) return;
        ShowMedals(true, fade: false);
        // Has to follow ShowMedals, which sets 5. From 3, the medals stay for 2 more seconds
        // before the first switch.
        timeDisplayed = 3;
    }

    /// <summary>Medals for the first half of a turn, then the other results.</summary>
    private void TakeTurns()
    {
        if (!QelUtils.IsPemmel(world) || !Persistence.IsWorldComplete(Data.index)) return;
        // The remainder starts the next turn: 9.99 + 0.02 becomes 0.01, and the medals return.
        timeDisplayed = (timeDisplayed + Time.Delta) % TurnSeconds;
        bool isMedalsTurn = timeDisplayed < TurnSeconds / 2;
        if (isMedalsTurn != showingMedals) SwitchBetwenPemmelStats(isMedalsTurn);
    }

    /// <summary>An extra world waits for the best medals of the world it belongs to, unless it was played before.</summary>
    private void LockBehindMedals()
    {
        if (!world.EndsWith(ExtraWorldEnding, StringComparison.Ordinal) || !worldData.ContainsKey(world)) return;
        string from = world[..^ExtraWorldEnding.Length];
        int won = Persistence.GetMedalsForDLCLevel(from).Count(static medal => medal == BestMedal);
        // Any one of these keeps the world open. With 3 medals required and 2 won, it locks only
        // if it was never played and nothing forces it open.
        if (won >= Data.requiredMedals || !neverPlayed || QelC.forceUnlockAllLevels) return;
        if (medalRequirementWorld.Exists()) medalRequirementWorld.Content = from;
        if (medalRequirementCount.Exists()) medalRequirementCount.Content = $"x{Data.requiredMedals}";
        pemmelLock.OrNull()?.SetActive(true);
        pemmelStats.OrNull()?.SetActive(false);
        statsText.Object.SetActive(false);
        // neverPlayed is true here, so this fades in the results without starting the medals.
        ShowStats(true, instant: false);
        if (!isMobile) portalEntrance.OrNull()?.Object.SetActive(false);
        LockWorld(true, speedTrial: false);
        medalLocked = true;
    }
}
