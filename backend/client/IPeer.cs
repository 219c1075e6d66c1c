namespace Zelkor.ZelkorLib.Backend;

/// <summary>One end of a network service, which works from its start to its shutdown.</summary>
public interface IPeer
{
    void Start();

    void Shutdown();
}
