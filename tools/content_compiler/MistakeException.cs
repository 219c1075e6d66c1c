namespace Cinderlot.ContentCompiler;

/// <summary>Ends the calculation of a table because of a mistake in the curves.</summary>
internal sealed class MistakeException(Mistake mistake) : Exception($"{mistake.File}({mistake.Line}): {mistake.Text}")
{
    public Mistake Mistake => mistake;
}
