namespace Tessaroon;

/// <summary>Why a song needs no permission of its artist.</summary>
public enum SpecialArtistType
{
    None,
    AuthorIsArtist,
    PublicLicense,
}
