namespace Tessaroon;

/// <summary>Which keys of a frame are presses, and how they are judged one by one.</summary>
public partial class scrController
{
    /// <summary>One entry for each press that was not judged yet: the real time of its frame.</summary>
    public List<double> keyTimes = [];
    public List<AnyKeyCode> holdKeys = [];
    public Dictionary<object, int> keyFrequency = [];
    public int keyTotal;
    /// <summary>Presses of the frame beyond the key limit.</summary>
    public int keyLimiterOverCounter;
    /// <summary>Presses are accepted.</summary>
    public bool responsive = true;
    /// <summary>Seconds until presses are accepted again.</summary>
    public float lockInput;
    /// <summary>Smoothed, to tell a double press from two quick ones.</summary>
    public float averageFrameTime;
    public bool isCutscene;
    public bool exitingToMainMenu;
    public bool validInputWasReleasedThisFrame;
    public scrDpadInputChecker dpadInputChecker = null!;

    public bool holding => holdKeys.Count > 0;

    public bool ValidInputWasTriggered() => false; // declared only
    public int CountValidKeysPressed() => 0; // declared only
    public bool ValidInputWasReleased() => false; // declared only
    public void LockInput(float seconds) { } // declared only
    public void UnlockInput() { } // declared only
    public void ProcessKeyInputs(ulong eventTick) { } // declared only
}
