using System.Security.Cryptography;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class Md5Tests
{
    /// <summary>The results of players' levels are saved under MD5 hashes, and a wrong hash would lose them.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(55)]
    [InlineData(56)]
    [InlineData(64)]
    [InlineData(200_001)]
    public void Hashes_are_the_same_as_those_of_the_framework(int length)
    {
        var data = new byte[length];
        new Random(length).NextBytes(data);
        string expected = Convert.ToHexStringLower(MD5.HashData(data));
        Assert.Equal((expected, expected), (Md5.Hex(data), Md5.Hex(new MemoryStream(data))));
    }
}
