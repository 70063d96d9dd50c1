namespace Tessaroon;

/// <summary>
/// Mouse buttons usually count as beat presses too, but not in pauses, on phones or while a browser panel is open.
/// </summary>
public sealed class QelInputType_Mouse(int schemeIndex = 0) : QelInputType(schemeIndex)
{
    public static readonly KeyCode[] MouseKeys =
        [KeyCode.Mouse0, KeyCode.Mouse1, KeyCode.Mouse2, KeyCode.Mouse3, KeyCode.Mouse4, KeyCode.Mouse5, KeyCode.Mouse6];

    private static readonly AnyKeyCode[] boxedKeys = AnyKeyCode.CreateKeyCodeArray([.. MouseKeys.Cast<object>()]);

    protected override void CollectMainKeys(ButtonState state, List<AnyKeyCode> keys)
    {
        if (QuorBase.isMobile || !isPlaying || (QuorBase.isCLS && QuorBase.cls.optionsPanels.showingAnyPanel)) return;
        for (int i = 0; i < MouseKeys.Length; i++)
            if (QelInputType_Keyboard.CheckKeyState(MouseKeys[i], state)) keys.Add(boxedKeys[i]);
    }
}
