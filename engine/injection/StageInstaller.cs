using Cinderlot.Engine.Platform;

namespace Cinderlot.Engine;

/// <summary>Binds the services that the engine provides to every game.</summary>
internal sealed class StageInstaller(Stage stage) : Installer
{
    protected override void InstallBindings()
    {
        BindInstance(stage);
        BindInstance(stage.TimeProvider);
        BindInstance(stage.Clock);
        BindInstance(stage.Logger);
        BindInstance(stage.Preferences);
        BindInstance(stage.Audio);
        BindInstance(stage.Device);
        BindInstance<SynchronizationContext>(stage.MainThread);
        BindInstance<IResourceStore>(stage.Resources);
        BindInstance(stage.Scenes);
        BindInstance(stage.Notifications);
    }
}
