namespace Zelkor.ZelkorLib.Backend;

/// <summary>A network client that can be started and shut down.</summary>
public interface IPeer
{
    void Start();

    void Shutdown();
}
