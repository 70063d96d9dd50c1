/*
 * Two levels of picture quality; Low also makes prefersReducedMotion true.
 */
namespace Tessaroon;

public enum VisualQuality
{
    Low = 10,
    High = 20,
}
