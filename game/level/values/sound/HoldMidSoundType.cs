/*
 * Tells whether the middle sound of a hold plays once or repeatedly.
 */
namespace Tessaroon;

public enum HoldMidSoundType
{
    Once,
    Repeat,
}
