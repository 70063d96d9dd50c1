using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Letters moved, turned and coloured one by one, with their outline and shadow.</summary>
public sealed partial class Text
{
    [NotCopied] private LetterMove[] moves = [];
    /// <summary>How far letters may reach out of the text's own room, for culling.</summary>
    [NotCopied] private float farthestMove;

    /// <summary>Holds until it is set anew or all are restored; letters are counted without tags.</summary>
    public void MoveLetter(int character, LetterMove move)
    {
        if (character >= moves.Length) Array.Resize(ref moves, Math.Max(character + 1, Plain.Length));
        moves[character] = move;
        farthestMove = MathF.Max(farthestMove, move.Offset.Length() + (move.AngleDeg == 0 ? 0 : size));
    }

    public void RestoreLetters()
    {
        Array.Clear(moves);
        farthestMove = 0;
    }

    private LetterMove MoveOf(int character) => character < moves.Length ? moves[character] : default;
}
