namespace Tarnel.Networking.Udp.Channels;

/// <summary>
/// Converts between the sequence numbers of datagrams, which restart after the highest one, and positions in a channel, which always
/// increase.
/// </summary>
internal static class SequenceNumber
{
    /// <summary>The number of different sequence numbers.</summary>
    public const int MAX_SEQUENCE = 65534;

    private const int Half = MAX_SEQUENCE / 2;

    public static ushort Of(long position) => (ushort)(position % MAX_SEQUENCE);

    /// <summary>Returns the distance of a number from the expected one. The distance is negative if the number is older.</summary>
    public static int RelativeSequenceNumber(int number, int expected) =>
        (number - expected + MAX_SEQUENCE + Half) % MAX_SEQUENCE - Half;

    /// <summary>Returns the position with this sequence number that is nearest to a known position.</summary>
    public static long PositionOf(ushort number, long near) => near + RelativeSequenceNumber(number, Of(near));
}
