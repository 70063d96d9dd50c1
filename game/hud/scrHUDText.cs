namespace Tessaroon;

/// <summary>Hides a text with the rest of the display and gives it the colours of the level.</summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class scrHUDText : Component
{
    public bool isTitle;
    public bool changeColor = true;
    public Graphic gui = null!;
    /// <summary>The text, where it casts a shadow.</summary>
    public Text? shadow;

    public override void OnCreate()
    {
        gui = Get<Graphic>()!;
        shadow = gui is Text { ShadowColor.A: > 0 } text ? text : null;
    }

    public override void LateUpdate()
    {
        bool isHiddenTitle = isTitle && GCS.d_dontShowTitles;
        gui.Enabled = QelC.partialNoHud || (!QelC.noHud && !isHiddenTitle);
        if (!gui.Enabled || !changeColor || !scrVfx.instance.Exists()) return;
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        gui.Color = colours.colourText;
        if (shadow != null && scnGame.instance.Exists()) shadow.ShadowColor = shadow.OutlineColor = colours.colourTextShadow;
    }
}
