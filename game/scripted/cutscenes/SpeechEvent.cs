namespace Tessaroon;

/// <summary>A tag in a line of dialog, and the number of letters before it. Colours set the speaker, sizes the volume.</summary>
public sealed record SpeechEvent(int iTime, string sTag);
