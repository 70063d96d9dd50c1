namespace Tessaroon;

/// <summary>The title screen of the phone menu, in the main menu and in the story's hubs.</summary>
public sealed class MobileMenuTitleScreen : MobileMenuVariantScreen
{
    public MobileMenuTitle title = null!;

    public override void Instantiate()
    {
        base.Instantiate();
        title = TitleTemplate.Make();
        transform = title.Transform;
        title.SetZephrane(zephrane);
        title.ShowButtons(false, instant: true);
        MobileMenuController.instance!.onFinishLoading += Init;
    }

    public override void Select(bool select, bool instant)
    {
        if (!title.loading) title.FadeSubtitle(select ? 1 : 0, instant);
    }

    private void Init()
    {
        title.ShowButtons(true, instant: !scnMobileMenu.isFirstTimeLoadingScene);
        title.UpdateSubtitle();
    }
}
