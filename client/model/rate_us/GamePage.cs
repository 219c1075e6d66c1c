using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model;

/// <summary>
/// Opens the page where players can download and rate the game: the app store on phones, or the web page from the settings.
/// </summary>
public sealed class GamePage(IDevice device, ClientSettings settings)
{
    public bool Exists => HasStore || settings.GamePage is not null;

    private bool HasStore => device.Platform != PlatformKind.Desktop;

    /// <summary>Opens the game's page in the app store or on the web.</summary>
    /// <param name="storeId">The ID of the game in the app store.</param>
    public void Open(string? storeId)
    {
        if (Exists) device.OpenUrl(HasStore ? $"market://details?id={storeId}" : settings.GamePage!.AbsoluteUri);
    }
}
