namespace Tessaroon;

/// <summary>A tag in a line of dialog, after so many letters: colours tell who speaks, sizes how loud.</summary>
public sealed record SpeechEvent(int iTime, string sTag);
