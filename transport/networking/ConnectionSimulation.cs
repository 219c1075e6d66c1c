namespace Tarnel.Networking;

/// <summary>
/// Simulates a slow network. A round trip takes <see cref="AdditionalLatencyStatic"/> milliseconds longer, plus a random time of up to
/// <see cref="AdditionalLatencyRandom"/> milliseconds.
/// </summary>
public sealed class ConnectionSimulation
{
    public ConnectionSimulation(int latencyStatic = 0, int latencyRandom = 0, float packetLoss = 0)
    {
        AdditionalLatencyStatic = latencyStatic;
        AdditionalLatencyRandom = latencyRandom;
        PacketLoss = packetLoss;
    }

    public ConnectionSimulation(float packetLoss) : this(0, 0, packetLoss)
    {
    }

    public static ConnectionSimulation Normal => new();

    /// <summary>A network with a latency of 200 to 250 ms that loses a tenth of the packets.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static ConnectionSimulation Poor => new(200, 50, 0.1f);

    /// <summary>A network with a latency of 700 to 1000 ms that loses a fifth of the packets.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static ConnectionSimulation Terrible => new(700, 300, 0.2f);

    /// <summary>The fraction of lost packets, from 0 to 1. TCP connections ignore it.</summary>
    public float PacketLoss
    {
        get;
        set => field = value is >= 0 and <= 1
            ? value
            : throw OutOfRange("PacketLoss should be in range 0.0f-1.0f, where 0.0f is no packet loss");
    }

    public int AdditionalLatencyStatic
    {
        get;
        set => field = value >= 0 ? value : throw OutOfRange("Latency should be more than 0");
    }

    public int AdditionalLatencyRandom
    {
        get;
        set => field = value >= 0 ? value : throw OutOfRange("LatencyVariation should be more than 0");
    }

    /// <summary>Returns the delay for one direction, in milliseconds.</summary>
    public int GetHalfDelay() => (int)(((long)AdditionalLatencyStatic + Random.Shared.Next(AdditionalLatencyRandom)) / 2);

    private static ArgumentOutOfRangeException OutOfRange(string message) => new("value", message);
}
