namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Thrown if the table for a kind of item does not contain the key. It is derived from ArgumentNullException, because existing callers
/// expect this type.
/// </summary>
/// <remarks>
/// The code that restores offers, recruits and missions catches this type, but not ArgumentNullException. It therefore skips those with
/// unknown items without hiding errors caused by a real null argument.
/// </remarks>
internal sealed class MissingRowException(string text) : ArgumentNullException(text)
{
    public override string Message => ParamName!;
}
