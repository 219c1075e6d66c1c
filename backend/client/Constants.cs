namespace Zelkor.ZelkorLib.Backend;

/// <summary>Numbers on which client and host agree.</summary>
public static class Constants
{
    public const int PROTOCOL_VERSION = 18;

    /// <summary>The key of the backend's own requests, which the receiver tells apart by their argument.</summary>
    internal const int BackendMethodKey = int.MinValue;
}
