namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Thrown if no table contains the key of an item. It is derived from ArgumentNullException, because existing callers expect this type.
/// </summary>
/// <remarks>Because of this separate type, the code that loads a player can skip unknown items, but still fails for a real null.</remarks>
internal sealed class MissingRowException(string text) : ArgumentNullException(text)
{
    public override string Message => ParamName!;
}
