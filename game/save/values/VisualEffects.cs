/*
 * Two strengths of visual effects; custom levels read Full whatever was chosen.
 */
namespace Tessaroon;

public enum VisualEffects
{
    Minimum = 0,
    Full = 1,
}
