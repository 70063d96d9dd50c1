/*
 * A tap on a portal reaches ExpandPortal, which refuses a locked world, enters a level at once, or
 * opens or closes the world's row. ShowRow picks a row that sublevelBrowser has built and sets the
 * fields describing it; SlideRow moves the container of the rows. MoveInSublevel and
 * EnterSubmenuLevel then work on those fields.
 */
namespace Tessaroon;

// The row of a world's levels, which a tap on its portal opens.
public sealed partial class MobileMenuController
{
    private const float RowSlideSeconds = 0.25f, SelectSeconds = 0.15f, SelectedScale = 1.25f, SelectedAlpha = 0.6f;

    /// <summary>Whether a row of levels is open.</summary>
    public bool expandedLevel;
    /// <summary>
    /// Stays set after the row has closed, so only expandedLevel tells whether it is open.
    /// </summary>
    public RectTransform? currentSubmenu;
    /// <summary>Index of the selected button in the row that was opened last; -1 if there is none.</summary>
    private int submenuLevel = -1;
    /// <summary>Scale of the buttons that aren't selected.</summary>
    private float submenuScale = 1;

    /// <summary>
    /// Both early returns leave expandedLevel unchanged, so callers must read it again afterwards.
    /// </summary>
    private void ExpandPortal(bool expand, scrPortal portal)
    {
        if (portal.locked)
        {
            scrSfx.instance.PlaySfx(SfxSound.PortalLocked, MixerGroup.InterfaceParent);
            portal.ShakePortal();
            return;
        }
        GCNS.WorldData world = worldData[portal.world];
        // A world with a single level skips its row until it is complete; afterwards the row opens
        // with one button.
        if (speedTrial || (world.levelCount == 1 && !Persistence.IsWorldComplete(world.index)))
        {
            EnterLevel(portal.world + "-X", speedTrial);
            return;
        }
        // Selects nothing new, but brings the camera back if the touch stopped it midway.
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
        SlidePivot(portal.statsTextContainer!, expand ? 1 : 0, RowSlideSeconds, Ease.OutSine);
        ShowButtons(!expand, instant: false);
        uiController.pauseButton.Object.SetActive(!expand);
        scrSfx.instance.PlaySfx(expand ? SfxSound.PortalSelect : SfxSound.PortalDeselect, MixerGroup.InterfaceParent);
    }

    private void MoveInSublevel(MoveDirection direction)
    {
        if (currentSubmenu == null || direction is MoveDirection.Up or MoveDirection.Down) return;
        int next = submenuLevel + (direction == MoveDirection.Right ? 1 : -1);
        // The selection doesn't wrap: in a row of 3 buttons, Right at index 2 gives 3 and changes
        // nothing.
        if (next < 0 || next >= currentSubmenu.Children.Count) return;
        SetSelected(submenuLevel, isSelected: false);
        submenuLevel = next;
        SetSelected(submenuLevel, isSelected: true);
        PlayMoveSound(isForward: direction == MoveDirection.Right);
    }

    /// <summary>
    /// The level comes from the click handler that the generator attached. Needs submenuLevel to be
    /// a valid index.
    /// </summary>
    private void EnterSubmenuLevel()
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
            // The last button is the next level while the row is incomplete: after 3 passed levels
            // it has 4 buttons, and the index is 3.
            submenuLevel = row.Children.Count - 1;
            submenuScale = MobileMenuSublevelBrowserGenerator.ScaleFor(row.Children.Count);
        }
    }

    private void SlideRow(bool isIn)
    {
        RectTransform container = sublevelBrowser.container;
        if (isIn) container.Object.SetActive(true);
        Tween slide = SlidePivot(container, isIn ? 0 : 1, RowSlideSeconds, isIn ? Ease.OutBack : Ease.Linear);
        // Hidden only after the slide, or the row would vanish at once. Until then, isInPortal
        // still counts the container as open.
        if (!isIn) slide.OnComplete(() => container.Object.SetActive(false));
    }

    /// <summary>Enlarges the selected button. It also glows if the player uses keys.</summary>
    private void UpdateSelection(bool showsGlow)
    {
        for (int i = 0; i < currentSubmenu!.Children.Count; i++)
        {
            bool isSelected = i == submenuLevel;
            Transform button = currentSubmenu.Children[i];
            button.ScaleXY(submenuScale * (isSelected ? SelectedScale : 1));
            Image glow = GlowOf(button);
            glow.Color = glow.Color.WithAlpha(isSelected && showsGlow ? SelectedAlpha : 0);
        }
    }

    private void SetSelected(int index, bool isSelected)
    {
        Transform button = currentSubmenu!.Children[index];
        // Stops the endless pulse that the generator may have started here, which would compete
        // with the new scale.
        Tweens.Kill(button);
        // With 10 buttons, submenuScale is 0.88, so the selected one grows to 1.1.
        button.ScaleTo(submenuScale * (isSelected ? SelectedScale : 1), SelectSeconds, Ease.OutBack);
        GlowOf(button).FadeTo(isSelected ? SelectedAlpha : 0, SelectSeconds);
    }

    private static Image GlowOf(Transform button) => button.Children[0].Get<Image>()!;
}
