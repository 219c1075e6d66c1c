namespace Cinderlot.Tests.Support;

/// <summary>Marks a test that is skipped if Python or the given module is not installed.</summary>
internal sealed class PythonFactAttribute : FactAttribute
{
    public PythonFactAttribute(string module) => Skip = Python.ReasonToSkip(module);
}
