using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model;

/// <summary>Where the game can be fetched and rated: in the store of a phone, or on the page that its settings name.</summary>
public sealed class GamePage(IDevice device, ClientSettings settings)
{
    public bool Exists => HasStore || settings.GamePage is not null;

    private bool HasStore => device.Platform != PlatformKind.Desktop;

    /// <param name="storeId">The name under which a store knows the game.</param>
    public void Open(string? storeId)
    {
        if (Exists) device.OpenUrl(HasStore ? $"market://details?id={storeId}" : settings.GamePage!.AbsoluteUri);
    }
}
