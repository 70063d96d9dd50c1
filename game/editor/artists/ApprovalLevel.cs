namespace Tessaroon;

/// <summary>Whether levels may use an artist's music. Pending also stands for artists who aren't in the list.</summary>
public enum ApprovalLevel
{
    Pending, Allowed, PartiallyDeclined, Declined, MostlyAllowed, ListingRejected,
}
