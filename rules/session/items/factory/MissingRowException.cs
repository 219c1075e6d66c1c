namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>No item can be made of a key that no table knows. For the caller it is a missing argument.</summary>
/// <remarks>It has a type of its own, so that a load can leave such goods out and still fail at a real null.</remarks>
internal sealed class MissingRowException(string text) : ArgumentNullException(text)
{
    public override string Message => ParamName!;
}
