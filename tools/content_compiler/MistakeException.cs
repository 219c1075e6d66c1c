namespace Cinderlot.ContentCompiler;

/// <summary>Ends the calculation or the check of tables because of a mistake in one of the files.</summary>
internal sealed class MistakeException(Mistake mistake) : Exception($"{mistake.File}({mistake.Line}): {mistake.Text}")
{
    public Mistake Mistake => mistake;
}
