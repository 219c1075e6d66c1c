using Brassfold.Cinderlot.View.Map;

namespace Brassfold.Cinderlot.View;

/// <summary>Binds the objects that views share and that remain when the scene changes.</summary>
public sealed class GameViewInstaller : Installer
{
    protected override void InstallBindings()
    {
        Bind<Weather>().AsSelf();
        Bind<GroundImages>().AsSelf();
    }
}
