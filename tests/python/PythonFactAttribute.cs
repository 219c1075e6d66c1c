namespace Cinderlot.Tests.Support;

/// <summary>A test that is skipped where Python or a module of it is missing.</summary>
internal sealed class PythonFactAttribute : FactAttribute
{
    public PythonFactAttribute(string module) => Skip = Python.ReasonToSkip(module);
}
