namespace Cinderlot.Tests.Support;

/// <inheritdoc cref="PythonFactAttribute"/>
internal sealed class PythonTheoryAttribute : TheoryAttribute
{
    public PythonTheoryAttribute(string module) => Skip = Python.ReasonToSkip(module);
}
