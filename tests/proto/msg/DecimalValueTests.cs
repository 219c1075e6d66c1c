using System.Globalization;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Google.Protobuf;

namespace Cinderlot.Proto.Tests.Messages;

public class DecimalValueTests
{
    [Theory]
    [InlineData("1.5", "0A060F0000808004")]
    [InlineData("-1.5", "0A0D0F000080808480F8FFFFFFFF01")]
    [InlineData("0", "0A0400000000")]
    [InlineData("0.00", "0A06000000808008")]
    public void A_decimal_is_serialized_as_four_integers(string number, string hex) =>
        Assert.Equal(hex, Convert.ToHexString(((DecimalValue)Parse(number)).ToByteArray()));

    [Theory]
    [InlineData("1.50")]
    [InlineData("-0.0")]
    [InlineData("0.3333333333333333333333333333")]
    [InlineData("-79228162514264337593543950335")]
    public void A_decimal_number_is_unchanged_after_serializing_and_parsing(string number)
    {
        decimal sent = Parse(number);

        decimal received = Stat.Parser.ParseFrom(new Stat(type: 1, sent).ToByteArray()).Value;

        Assert.Equal(decimal.GetBits(sent), decimal.GetBits(received));
    }

    [Fact]
    public void A_missing_decimal_field_is_read_as_zero() => Assert.Equal(0m, (decimal)new Stat().Value);

    [Theory]
    [InlineData(new int[0])]
    [InlineData(new[] { 1, 0, 0 })]
    [InlineData(new[] { 1, 0, 0, 0, 0 })]
    [InlineData(new[] { 1, 0, 0, 29 << 16 })]
    [InlineData(new[] { 1, 0, 0, 1 << 15 })]
    [InlineData(new[] { 1, 0, 0, 1 << 24 })]
    public void Invalid_decimals_are_rejected(int[] words) =>
        Assert.Equal(
            "Decimal byte array constructor requires an array of length four containing valid decimal bytes.",
            Assert.Throws<ArgumentException>(() => (decimal)new DecimalValue(words)).Message);

    private static decimal Parse(string number) => decimal.Parse(number, CultureInfo.InvariantCulture);
}
