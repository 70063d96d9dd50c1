namespace Tessaroon;

/// <summary>What a bad press costs, and how a run ends.</summary>
public partial class scrController
{
    /// <summary>Fails since the program started.</summary>
    public static int deaths;
    public static bool displayedMultiFingerHint;

    public int consecMultipressCounter;
    /// <summary>A second press of the same frame would be punished.</summary>
    public bool multipressPenalty;
    public bool multipressAndHasPressedFirstPress;
    /// <summary>Set while a miss in no-fail mode is forced through as a hit.</summary>
    public bool noFailInfiniteMargin;

    /// <summary>True when the damage made the run fail.</summary>
    public bool OnDamage(bool multipress, bool applyMultipressDamage, bool skipDamage, HitMargin hitMargin) => false; // declared only
    public void ApplyDamage(float damage) => failbar.Damage(damage);
    public void FailAction(bool overload, bool multipress, string failMessage, bool hitbox) { } // declared only
    public void FailByHitbox(string failMessage) => FailAction(false, false, failMessage, true);
}
