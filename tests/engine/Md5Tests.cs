using System.Security.Cryptography;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class Md5Tests
{
    /// <summary>Saves know players' levels by these digits: one that differs, and their results are gone.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(55)]
    [InlineData(56)]
    [InlineData(64)]
    [InlineData(200_001)]
    public void Gives_the_digits_that_the_framework_gives(int length)
    {
        var data = new byte[length];
        new Random(length).NextBytes(data);
        string expected = Convert.ToHexStringLower(MD5.HashData(data));
        Assert.Equal((expected, expected), (Md5.Hex(data), Md5.Hex(new MemoryStream(data))));
    }
}
