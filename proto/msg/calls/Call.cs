namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>The name of a server method that clients may call, with the types of its parameter and its result.</summary>
public sealed class Call<TArgument, TResult>(string name)
{
    public string Name => name;

    public override string ToString() => name;
}
