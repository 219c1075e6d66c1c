using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;
using Tarnel.Rpc.Net.Tcp;

namespace Brassfold.Common.View;

/// <summary>
/// Shows the version, platform, region and player, so that developers can read them in a screenshot. Players do not see this line.
/// </summary>
public sealed class VersionView : BaseBindableBehaviour
{
    private readonly ModelItem<string?> region = new(null);
    private TextLabel message = null!;

    [Inject]
    public void Initialize(
        IConnectionManager connectionManager, ICountryDefinitionModel countryDefinition, IDevice device, ClientSettings settings)
    {
        message.Enabled = settings.DeveloperTools;
        connectionManager.OnStatusChanged += Follow;
        OnUnbind(() => connectionManager.OnStatusChanged -= Follow);
        Follow(connectionManager.Status, null);
        BindLocalized(UpdateString, region, countryDefinition.IsShowBrowserButton);

        void Follow(RpcClientStatus status, Exception? failure) =>
            region.Set(status == RpcClientStatus.SessionReady ? connectionManager.Region ?? "" : null);

        void UpdateString()
        {
            char platform = device.Platform switch { PlatformKind.Ios => 'I', PlatformKind.Android => 'A', _ => 'U' };
            string text = $"{device.ApplicationVersion}{platform} {region.Value}".TrimEnd();
            message.Text = $"{text}:{(countryDefinition.IsShowBrowserButton.Value ? 'R' : 'W')} UID:{PlayerPrefsWrapper.Credentials.Id}";
        }
    }
}
