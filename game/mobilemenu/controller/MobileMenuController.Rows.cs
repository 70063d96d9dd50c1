namespace Tessaroon;

// The row of a world's levels, which a tap on its portal opens.
public sealed partial class MobileMenuController
{
    private const float RowSeconds = 0.25f, MarkSeconds = 0.15f, MarkedScale = 1.25f, MarkedAlpha = 0.6f;

    /// <summary>Whether a row of levels is open.</summary>
    public bool expandedLevel;
    public RectTransform? currentSubmenu;
    /// <summary>Index of the marked button in the row that was opened last; -1 if there is none.</summary>
    public int submenuLevel = -1;
    /// <summary>Scale of the buttons that aren't marked.</summary>
    public float submenuScale = 1;

    public void ExpandPortal(bool expand, scrPortal portal)
    {
        if (portal.locked)
        {
            scrSfx.instance.PlaySfx(SfxSound.PortalLocked, MixerGroup.InterfaceParent);
            portal.ShakePortal();
            return;
        }
        GCNS.WorldData world = worldData[portal.world];
        if (speedTrial || (world.levelCount == 1 && !Persistence.IsWorldComplete(world.index)))
        {
            EnterLevel(portal.world + "-X", speedTrial);
            return;
        }
        JumpToScreen();
        expandedLevel = expand;
        portal.ExpandPortalMobile(expand);
        foreach (MobileMenuPortalScreen screen in map!.portalLUT.Values)
        {
            if (!screen.transform.Exists() || screen.portal == portal) continue;
            if (expand) screen.portal.FadePortal(0, instant: false);
            else screen.onSelect?.Invoke(false, false);
        }
        if (expand) ShowRow(portal.world);
        SlideRow(expand);
        SlidePivot(portal.statsTextContainer!, expand ? 1 : 0, RowSeconds, Ease.OutSine);
        ShowButtons(!expand, instant: false);
        uiController.pauseButton.Object.SetActive(!expand);
        scrSfx.instance.PlaySfx(expand ? SfxSound.PortalSelect : SfxSound.PortalDeselect, MixerGroup.InterfaceParent);
    }

    public void MoveInSublevel(MoveDirection direction)
    {
        if (currentSubmenu == null || direction is MoveDirection.Up or MoveDirection.Down) return;
        int next = submenuLevel + (direction == MoveDirection.Right ? 1 : -1);
        if (next < 0 || next >= currentSubmenu.Children.Count) return;
        Mark(submenuLevel, isMarked: false);
        submenuLevel = next;
        Mark(submenuLevel, isMarked: true);
        PlayMoveSound(isForward: direction == MoveDirection.Right);
    }

    public void EnterSubmenuLevel()
    {
        currentSubmenu!.Children[submenuLevel].Get<Button>()!.Click();
        scrSfx.instance.PlaySfx(SfxSound.PortalSelect, MixerGroup.InterfaceParent);
    }

    private void ShowRow(string world)
    {
        currentSubmenu = null;
        submenuLevel = -1;
        submenuScale = 1;
        foreach ((string rowWorld, RectTransform row) in sublevelBrowser.submenu)
        {
            row.Object.SetActive(rowWorld == world);
            if (rowWorld != world) continue;
            currentSubmenu = row;
            submenuLevel = row.Children.Count - 1;
            submenuScale = MobileMenuSublevelBrowserGenerator.ScaleFor(row.Children.Count);
        }
    }

    private void SlideRow(bool isIn)
    {
        RectTransform container = sublevelBrowser.container;
        if (isIn) container.Object.SetActive(true);
        Tween slide = SlidePivot(container, isIn ? 0 : 1, RowSeconds, isIn ? Ease.OutBack : Ease.Linear);
        if (!isIn) slide.OnComplete(() => container.Object.SetActive(false));
    }

    /// <summary>Enlarges the marked button. It also glows if the player uses keys.</summary>
    private void MarkLevel(bool isSeen)
    {
        for (int i = 0; i < currentSubmenu!.Children.Count; i++)
        {
            bool isMarked = i == submenuLevel;
            Transform button = currentSubmenu.Children[i];
            button.ScaleXY(submenuScale * (isMarked ? MarkedScale : 1));
            Image glow = GlowOf(button);
            glow.Color = glow.Color.WithAlpha(isMarked && isSeen ? MarkedAlpha : 0);
        }
    }

    private void Mark(int index, bool isMarked)
    {
        Transform button = currentSubmenu!.Children[index];
        Tweens.Kill(button);
        button.ScaleTo(submenuScale * (isMarked ? MarkedScale : 1), MarkSeconds, Ease.OutBack);
        GlowOf(button).FadeTo(isMarked ? MarkedAlpha : 0, MarkSeconds);
    }

    private static Image GlowOf(Transform button) => button.Children[0].Get<Image>()!;
}
