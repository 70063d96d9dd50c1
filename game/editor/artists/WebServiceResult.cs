namespace Tessaroon;

/// <summary>How the last question to the maker's services ended.</summary>
public enum WebServiceResult
{
    NoResponse, BadResponse, ErrorNumber, Correct,
}
