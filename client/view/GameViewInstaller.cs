using Brassfold.Cinderlot.View.Map;

namespace Brassfold.Cinderlot.View;

/// <summary>What outlives the scene that shows it.</summary>
public sealed class GameViewInstaller : Installer
{
    protected override void InstallBindings()
    {
        Bind<Weather>().AsSelf();
        Bind<GroundPictures>().AsSelf();
    }
}
