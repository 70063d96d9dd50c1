namespace Tessaroon;

/// <summary>Result of the last request to the game's web services.</summary>
public enum WebServiceResult
{
    NoResponse, BadResponse, ErrorNumber, Correct,
}
