namespace Tessaroon;

/// <summary>A cheat code that is typed key by key. Its owner checks it once per frame.</summary>
public sealed class QelCheatCode(KeyCode[] cheatCode)
{
    private int currentIndex;

    /// <summary>Letters, digits, arrow symbols and the return symbol stand for their keys; anything else is skipped.</summary>
    public QelCheatCode(string text)
        : this(text.ToUpperInvariant().Select(KeyOf).Where(static key => key != KeyCode.None).ToArray()) { }

    /// <summary>True only in the frame in which the last key of the code goes down.</summary>
    public bool CheckCheatCode()
    {
        if (cheatCode.Length == 0) return false;
        if (currentIndex == cheatCode.Length) currentIndex = 0;
        if (Input.AnyWentDown && !Input.IsHeld(KeyCode.Mouse0))
            currentIndex = Input.WentDown(cheatCode[currentIndex]) ? currentIndex + 1 : 0;
        return currentIndex == cheatCode.Length;
    }

    internal static KeyCode KeyOf(char symbol) => symbol switch
    {
        >= '0' and <= '9' => KeyCode.Alpha0 + (symbol - '0'),
        >= 'A' and <= 'Z' => KeyCode.A + (symbol - 'A'),
        '←' => KeyCode.LeftArrow,
        '↑' => KeyCode.UpArrow,
        '→' => KeyCode.RightArrow,
        '↓' => KeyCode.DownArrow,
        '⏎' => KeyCode.Return,
        _ => KeyCode.None,
    };
}
