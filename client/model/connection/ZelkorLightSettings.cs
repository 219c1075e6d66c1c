using Cinderlot.Engine.Platform;
using Zelkor.ZelkorLib.Service;

namespace Brassfold.Common.Model.Settings;

/// <summary>Provides the version of this build and a client for the web API.</summary>
public sealed class ZelkorLightSettings(ClientSettings settings, IDevice device)
{
    /// <summary>The version of the application, or 0.0 if its text is not a valid version.</summary>
    public Version Version => Version.TryParse(device.ApplicationVersion, out Version? version) ? version : new Version(0, 0);

    public ZelkorService CreateService() => new(settings.GetCredentials())
    {
        Domain = settings.WebAddress.Authority,
        SslEnabled = settings.WebAddress.Scheme == Uri.UriSchemeHttps,
    };
}
