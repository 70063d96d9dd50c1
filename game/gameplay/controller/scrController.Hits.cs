namespace Tessaroon;

/// <summary>One press: what the level does with it, its judgement and the step to the next tile.</summary>
public partial class scrController
{
    /// <summary>Effects that wait for a key, by <see cref="InputEventState"/> and <see cref="InputEventTarget"/>.</summary>
    public ffxSetInputEventPlus?[][] inputEventFfx = [];
    public int[] lastHitFrame = new int[2];
    /// <summary>Presses of this frame that input events still swallow.</summary>
    public int ignoreInputCount;
    /// <summary>The last hit landed on a midspin tile: the next press counts at any angle.</summary>
    public bool midspinInfiniteMargin;
    public bool forceOK;
    public int lastCamPulseFloor = -1;
    public Dictionary<HitMargin, scrHitTextMesh[]> cachedHitTexts = [];
    public List<scrMissIndicator> missesOnCurrFloor = [];
    public List<scrLetterPress> typingLetters = [];

    /// <summary>True when the planets moved on.</summary>
    public bool Hit(bool isAuto) => false; // declared only
    /// <summary>Starts the effects that wait for a key; false when one of them swallows the press.</summary>
    public bool HitInputEvent(bool isAuto, InputEventState state) => true; // declared only
    /// <summary>Plays by itself where auto-play or the tile asks for it.</summary>
    public void MascotHoldHit() { } // declared only
    public void ShowHitText(HitMargin margin, Vector3 position, float angle) { } // declared only
    public void ClearMisses() { } // declared only
    public void ResetInputEventFfx() { } // declared only
}
