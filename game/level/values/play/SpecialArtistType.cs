namespace Tessaroon;

/// <summary>Why a song needs no permission from its artist.</summary>
public enum SpecialArtistType
{
    None,
    AuthorIsArtist,
    PublicLicense,
}
