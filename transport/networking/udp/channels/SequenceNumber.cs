namespace Tarnel.Networking.Udp.Channels;

/// <summary>Numbers on the wire start again; inside, a channel counts positions that never do.</summary>
internal static class SequenceNumber
{
    /// <summary>How many numbers there are.</summary>
    public const int MAX_SEQUENCE = 65534;

    private const int Half = MAX_SEQUENCE / 2;

    public static ushort Of(long position) => (ushort)(position % MAX_SEQUENCE);

    /// <summary>How far a number is ahead of the expected one, negative when it is behind.</summary>
    public static int RelativeSequenceNumber(int number, int expected) =>
        (number - expected + MAX_SEQUENCE + Half) % MAX_SEQUENCE - Half;

    /// <summary>The position with that number which is nearest to a known one.</summary>
    public static long PositionOf(ushort number, long near) => near + RelativeSequenceNumber(number, Of(near));
}
