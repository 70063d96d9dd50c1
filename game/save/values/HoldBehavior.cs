/*
 * Three hold modes; an unassigned variable is Normal, because that is zero.
 */
namespace Tessaroon;

public enum HoldBehavior
{
    Normal = 0,
    CanHitEnd = 1,
    NoHoldNeeded = 2,
}
