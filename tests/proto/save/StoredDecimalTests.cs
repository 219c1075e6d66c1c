using System.Globalization;
using Brassfold.Cinderlot.Lib.Common.V1;
using Google.Protobuf;

namespace Cinderlot.Proto.Tests.Save;

public class StoredDecimalTests
{
    [Theory]
    [InlineData("0", "0A0400000000")]
    [InlineData("1.5", "0A060F0000808004")]
    [InlineData("1.50", "0A0796010000808008")]
    [InlineData("-1", "0A0D01000080808080F8FFFFFFFF01")]
    [InlineData("55340232229718589441", "0A0401020300")] // 1 + 2 * 2^32 + 3 * 2^64
    public void A_number_is_stored_with_its_sign_and_scale(string number, string hex)
    {
        DecimalValue written = decimal.Parse(number, CultureInfo.InvariantCulture);
        decimal read = DecimalValue.Parser.ParseFrom(Convert.FromHexString(hex));

        Assert.Equal(hex, Convert.ToHexString(written.ToByteArray()));
        Assert.Equal(number, read.ToString(CultureInfo.InvariantCulture));
    }

    [Fact]
    public void A_missing_number_is_read_as_zero() => Assert.Equal(0m, (decimal)new ArenaEnemy().Power);

    [Theory]
    [InlineData(new int[0])]
    [InlineData(new[] { 1, 0, 0, 0, 2, 0, 0, 0 })] // two merged decimals
    [InlineData(new[] { 1, 0, 0, 29 << 16 })]      // the scale is too large
    [InlineData(new[] { 1, 0, 0, 1 })]             // an unknown flag
    public void Invalid_numbers_are_rejected(int[] words) =>
        Assert.Throws<ArgumentException>(() => (decimal)new DecimalValue { Bits = { words } });
}
