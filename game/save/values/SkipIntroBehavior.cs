/*
 * Lists when an intro is skipped; the setting starts as AfterFirstTry.
 */
namespace Tessaroon;

public enum SkipIntroBehavior
{
    Off = 0,
    AfterFirstTry = 1,
    Always = 2,
}
