using Cinderlot.Engine.Platform;
using Zelkor.ZelkorLib.Service;

namespace Brassfold.Common.Model.Settings;

/// <summary>How this build introduces itself to the web API.</summary>
public sealed class ZelkorLightSettings(ClientSettings settings, IDevice device)
{
    /// <summary>The application's version; 0.0 when its text is none.</summary>
    public Version Version => Version.TryParse(device.ApplicationVersion, out Version? version) ? version : new Version(0, 0);

    public ZelkorService CreateService() => new(settings.GetCredentials())
    {
        Domain = settings.WebAddress.Authority,
        SslEnabled = settings.WebAddress.Scheme == Uri.UriSchemeHttps,
    };
}
