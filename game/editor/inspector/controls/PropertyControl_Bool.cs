namespace Tessaroon;

/// <summary>Edits a Boolean with two buttons, on and off.</summary>
public sealed class PropertyControl_Bool : PropertyControl
{
    private Tabs tabs = null!;

    /// <summary>The shown value. Setting it doesn't store it in the event.</summary>
    public bool value { get => tabs.SelectedIndex == 0; set => tabs.SelectedIndex = value ? 0 : 1; }

    public override void Setup()
    {
        tabs = Tabs.Make(Area, "editor.on", "editor.off");
        tabs.Buttons[0].Clicked += () => SetValue(true);
        tabs.Buttons[1].Clicked += () => SetValue(false);
        selectables.AddRange(tabs.Buttons);
    }

    public override void Show(LevelEvent evnt) => value = evnt.GetBool(propertyInfo.name);

    public void SetValue(bool on)
    {
        value = on;
        Store(on);
    }
}
