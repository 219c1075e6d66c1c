namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>The name of a client method that the server may call, with the type of its parameter.</summary>
public sealed class Push<TMessage>(string name)
{
    public string Name => name;

    public override string ToString() => name;
}
