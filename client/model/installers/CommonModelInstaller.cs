using Brassfold.Common.Model.Assets;
using Brassfold.Common.Model.Assets.Bundles;

namespace Brassfold.Common.Model;

/// <summary>
/// Registers the reusable services of the client, such as both state machines, the connection and the account, with their states.
/// </summary>
public sealed partial class CommonModelInstaller : StateInstaller
{
    protected override void InstallBindings()
    {
        Bind<SoundManager>().AsAllContracts();
        Bind<CommonToastSenderModel>().AsAllContracts().AtStart();
        Bind<IMessage, Message>();
        Bind<NestedStateMachine>().As<INestedStateMachine>().As<IReadOnlyNestedStateMachine>();
        Bind<IConnectionPendingState, ConnectionPendingState>();
        Bind<IConnectionExitState, ConnectionExitState>();
        Bind<IServiceExitState, ServiceExitState>();
        Bind<MainStateMachine>().AsAllContracts().AsSelf();
        Bind<IAssetProviderLoader, AssetBundleLoader>();
        InstallConnection();
        InstallFlowStates();
    }
}
