namespace Zelkor.ZelkorLib.Backend;

/// <summary>The constants of the protocol between client and host.</summary>
public static class Constants
{
    public const int PROTOCOL_VERSION = 18;

    /// <summary>
    /// The method key that all of the backend's own requests share, such as logins. The receiver distinguishes them by the type of their
    /// argument.
    /// </summary>
    internal const int BackendMethodKey = int.MinValue;
}
