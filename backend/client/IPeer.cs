namespace Zelkor.ZelkorLib.Backend;

/// <summary>A network service that can be started and shut down.</summary>
public interface IPeer
{
    void Start();

    void Shutdown();
}
