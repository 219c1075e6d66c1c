namespace Zelkor.ZelkorLib.Backend;

/// <summary>Protocol constants that must be the same on client and host.</summary>
public static class Constants
{
    public const int PROTOCOL_VERSION = 18;

    /// <summary>
    /// The method key that all of the backend's own requests share, such as logins. The receiver distinguishes them by the type of their
    /// argument.
    /// </summary>
    internal const int BackendMethodKey = int.MinValue;
}
