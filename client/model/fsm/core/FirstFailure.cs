using System.Runtime.ExceptionServices;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Runs steps that must all happen, and holds back the first failure until they have. Later ones are logged.</summary>
internal sealed class FirstFailure
{
    private ExceptionDispatchInfo? first;

    public void Run(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            if (first is null) first = ExceptionDispatchInfo.Capture(failure);
            else Log.Exception(failure);
        }
    }

    public void Throw() => first?.Throw();
}
