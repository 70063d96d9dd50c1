namespace Tessaroon;

/// <summary>Result of the last attempt to download the list of artists.</summary>
public enum WebServiceResult
{
    NoResponse, BadResponse, ErrorNumber, Correct,
}
