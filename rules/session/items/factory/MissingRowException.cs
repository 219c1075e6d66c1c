namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Thrown if no table contains the key of an item. It is derived from ArgumentNullException, because existing callers expect this type.
/// </summary>
/// <remarks>
/// The code that loads a player catches this type, but not ArgumentNullException. It therefore skips unknown items without hiding errors
/// caused by a real null argument.
/// </remarks>
internal sealed class MissingRowException(string text) : ArgumentNullException(text)
{
    public override string Message => ParamName!;
}
