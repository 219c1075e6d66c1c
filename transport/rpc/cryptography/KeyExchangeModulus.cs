using System.Numerics;

namespace Tarnel.Rpc.Cryptography;

/// <summary>The modulus of the key exchange, which must be the same on both sides. It is not secret.</summary>
public sealed class KeyExchangeModulus
{
    public const int Size = 256;

    /// <param name="bytes">A little-endian number in two's complement.</param>
    public KeyExchangeModulus(ReadOnlySpan<byte> bytes)
    {
        // With a short modulus, an attacker could try all keys.
        if (bytes.Length != Size || (sbyte)bytes[^1] <= 0)
            throw new ArgumentException($"The modulus must be a positive number that fills {Size} bytes", nameof(bytes));
        Value = new BigInteger(bytes);
    }

    public static KeyExchangeModulus Default { get; } = new(Convert.FromHexString(
        "A351FBE1989A0EFEB7C6886E1FEB683916925B9F2E7B217F09CAC9DB357D721A" +
        "BC263CEB93BB584F241367449AB229251D0BAEDD271EA31A9B975BB4C9184821" +
        "29E0A983D7164C2BA4E5D60366F0E5CBA98EF67A7BE503DA589478493CD170DE" +
        "C568FE5D3247DFA3483AD1C8E11299F705B0A2DD1B7C11244494382341C93186" +
        "A6A30D720B5AAB4A8E8EC213C8887513B951A8EA32619F608042AABD33B582A7" +
        "974FDB0CB563D27A04B1C509471469EA70EF02DCCA5F2EEFF7CD794811D28F04" +
        "C0458EBCF32EB88A08B4B1A0912829B09123DC1C7697AB7009F78ED6AF465D9D" +
        "C72AD6C9ACDD3ECBF10AA12B40598265CF10F37063B3E663D9E61EEB0C1DD27B"));

    public BigInteger Value { get; }
}
